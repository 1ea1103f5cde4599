import type { ReactNode } from "react";
import { toPictureScheme } from "../../shared/pictures";
import { usePicture } from "../use-picture";

interface LazyPictureProps {
  /** Any address, the publisher's as well. */
  readonly src: string | null;
  /** In pixels. */
  readonly size: number;
  readonly round?: boolean;
  readonly className?: string;
  /** Stands in while there is no picture. */
  readonly children?: ReactNode;
}

/** A picture that loads once it comes near the view. Its box keeps its place, also when it stays empty. */
export function LazyPicture({
  src,
  size,
  round = false,
  className = "",
  children,
}: LazyPictureProps) {
  const picture = usePicture(src && toPictureScheme(src));
  return (
    <span
      className={`picture ${round ? "picture-round" : ""} ${className}`}
      style={{ width: size, height: size }}
    >
      {picture ? (
        <img
          {...picture}
          alt=""
          width={size}
          height={size}
          loading="lazy"
          decoding="async"
          draggable={false}
        />
      ) : (
        children
      )}
    </span>
  );
}
