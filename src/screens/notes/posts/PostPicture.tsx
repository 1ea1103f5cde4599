import { useReducer } from "react";
import type { PatchPicture } from "../../../../shared/patches/types";
import { type PictureSize, stockPicture } from "./stock-pictures";

/** What is known of pictures, by their addresses, for as long as the page runs. */
const loads = new Map<string, "loaded" | "failed">();
/** Whether a picture is as wide as a banner, by the address of its large copy. */
const shapes = new Map<string, boolean>();

/** Without a network all fail: those are asked for again. */
export function forgetFailedPictures(): void {
  for (const [address, outcome] of loads) if (outcome === "failed") loads.delete(address);
}

const NARROWEST = 1.25;
const WIDEST = 2.5;

interface PostPictureProps {
  readonly images: readonly PatchPicture[];
  /** Among all posts, whatever is filtered: it keeps the same shipped picture. */
  readonly place: number;
  readonly size: PictureSize;
}

/**
 * A post's own picture over a shipped one. Which of them fits is known only once it has loaded: until
 * then it stays invisible, so that nothing jumps.
 */
export function PostPicture({ images, place, size }: PostPictureProps) {
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  const addressOf = ({ small, large }: PatchPicture) => (size === "banner" ? large : small);
  const own = images.find(
    picture => shapes.get(picture.large) !== false && loads.get(addressOf(picture)) !== "failed",
  );
  const address = own && addressOf(own);
  return (
    <span className="pn-picture">
      <img src={stockPicture(place, size)} alt="" draggable={false} />
      {own && address && (
        <img
          // Once the large copy is known, the small one is measured anew for it.
          key={`${address} ${own.large}`}
          src={address}
          alt=""
          draggable={false}
          loading="lazy"
          referrerPolicy="no-referrer"
          data-fits={loads.get(address) === "loaded" && shapes.get(own.large) === true}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
            const shape = naturalWidth / naturalHeight;
            loads.set(address, "loaded");
            shapes.set(own.large, shape >= NARROWEST && shape <= WIDEST);
            redraw();
          }}
          onError={() => {
            loads.set(address, "failed");
            redraw();
          }}
        />
      )}
    </span>
  );
}
