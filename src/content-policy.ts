import { PICTURE_SCHEME } from "../shared/constants";
import { ASSET_DOMAIN, PROFILE_HOST } from "../shared/hosts";

const PICTURES = [
  "data:",
  `${PICTURE_SCHEME}:`,
  `https://${PROFILE_HOST}`,
  `https://*.${ASSET_DOMAIN}`,
];

/** What the page document may load. Everything else comes over the bridge. */
export const CONTENT_POLICY = [
  "default-src 'self'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  `img-src 'self' ${PICTURES.join(" ")}`,
  "font-src 'self' data:",
  "connect-src 'none'",
].join("; ");
