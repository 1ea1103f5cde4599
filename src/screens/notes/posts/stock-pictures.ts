import banner1 from "#data/page-pictures/notes/banner-01.webp";
import banner2 from "#data/page-pictures/notes/banner-02.webp";
import banner3 from "#data/page-pictures/notes/banner-03.webp";
import banner4 from "#data/page-pictures/notes/banner-04.webp";
import banner5 from "#data/page-pictures/notes/banner-05.webp";
import thumb1 from "#data/page-pictures/notes/thumb-01.webp";
import thumb2 from "#data/page-pictures/notes/thumb-02.webp";
import thumb3 from "#data/page-pictures/notes/thumb-03.webp";
import thumb4 from "#data/page-pictures/notes/thumb-04.webp";
import thumb5 from "#data/page-pictures/notes/thumb-05.webp";

/** A wide picture over a whole pane, or a small one beside a title. */
export type PictureSize = "banner" | "thumb";

const STOCK_PICTURES: readonly Readonly<Record<PictureSize, string>>[] = [
  { banner: banner1, thumb: thumb1 },
  { banner: banner2, thumb: thumb2 },
  { banner: banner3, thumb: thumb3 },
  { banner: banner4, thumb: thumb4 },
  { banner: banner5, thumb: thumb5 },
];

/** The shipped picture of a post, by its place among all posts. */
export function stockPicture(place: number, size: PictureSize): string | undefined {
  return STOCK_PICTURES.at(place % STOCK_PICTURES.length)?.[size];
}
