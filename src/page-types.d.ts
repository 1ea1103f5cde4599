/// <reference path="../shared/data.d.ts" />

// What the page bundler makes of imports that are no modules.
declare module "*.css";

declare module "*.png" {
  const address: string;
  export default address;
}

declare module "*.webp" {
  const address: string;
  export default address;
}

declare module "*/package.json" {
  export const version: string;
}
