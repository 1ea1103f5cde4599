/** Days as the Global boards write them. */

const SHORT = format("en-US", { month: "short", day: "numeric" });
const WITH_WEEKDAY = format("en-US", { weekday: "short", month: "short", day: "numeric" });
const FULL = format("en-US", { dateStyle: "full" });
// Each country knows the names of its own zones only.
const ZONES = {
  America: format("en-US", { timeZone: "America/Los_Angeles", timeZoneName: "short" }),
  Europe: format("en-GB", { timeZone: "Europe/Berlin", timeZoneName: "short" }),
};

/** "Oct. 27" */
export const shortDay = (at: number) => SHORT.format(at).replace(/^(?!May)\w+/, "$&.");

/** "Tue Oct 27" */
export const weekday = (at: number) => WITH_WEEKDAY.format(at).replace(",", "");

/** "Tuesday, October 27, 2026" */
export const fullDay = (at: number) => FULL.format(at);

/** "10/27" */
export const numbers = (at: number) =>
  `${new Date(at).getUTCMonth() + 1}/${new Date(at).getUTCDate()}`;

/** "Oct. 27 (PDT)" */
export function dayAndZone(at: number, where: keyof typeof ZONES): string {
  // The abbreviation depends on the day: Los Angeles has PDT in October and PST in December.
  const zone = ZONES[where].formatToParts(at).find(({ type }) => type === "timeZoneName");
  // The zone only supplies the label; the day itself is counted in UTC.
  return `${shortDay(at)} (${zone?.value})`;
}

/**
 * A function declaration, because the constants above call it before this point is reached. UTC is
 * the default so that the machine's own zone doesn't shift a day, and the options come after it so
 * that ZONES can put another zone in its place.
 */
function format(language: string, options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  return new Intl.DateTimeFormat(language, { timeZone: "UTC", ...options });
}
