/** A short id of digits and lower-case letters that two saves in a row hardly share. */
export function timedId(now = Date.now(), random = Math.random()): string {
  const tail = Math.floor(random * 36 ** 4);
  return now.toString(36) + tail.toString(36).padStart(4, "0");
}
