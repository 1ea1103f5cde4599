export const PRODUCT_NAME = "Corvanta";

/** The application window's size in screen pixels. */
export const WINDOW_DEFAULT = { width: 1380, height: 940 } as const;
export const WINDOW_MIN = { width: 1164, height: 760 } as const;

/** The global name under which every page finds its bridge. */
export const BRIDGE_NAME = "vael";

export const PICTURE_SCHEME = "vaelimg";
