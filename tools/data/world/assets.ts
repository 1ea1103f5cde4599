import { slug } from "./slugs";

/** Path of a picture on the publisher's asset host. */
export function assetPath(file: string): string {
  return `/static-vael2-gamedata/resources/${file}`;
}

/**
 * What the publisher's notices show a picture of, and its host doesn't: each has one among the
 * database's own.
 */
export const STORE_PICTURES: Readonly<Record<string, string>> = {
  Quna: "store/quna.webp",
  "Days of Membership": "store/membership.webp",
};

/** Of what shops sell and the item index lacks. */
export function warePicture(name: string): string {
  return assetPath(`Icon_Ware_${slug(name)}.png`);
}

/** The database's own copy of what the publisher's host shows for a gathered material. */
export function gatheredPicture(file: string): string {
  return `gathering/${file.toLowerCase().replace(/\.png$/, ".webp")}`;
}
