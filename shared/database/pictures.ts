import { PICTURE_HOST } from "../hosts";

/** The address of a picture of which the data has the path on the publisher's asset host. */
export function publisherPictureUrl(path: string | null | undefined): string | null {
  return path ? `https://${PICTURE_HOST}${path}` : null;
}
