import "react";

declare module "react" {
  interface CSSProperties {
    /** Computed values that stylesheets read, such as --tone and --fill. */
    [variable: `--${string}`]: string | number | undefined;
  }
}
