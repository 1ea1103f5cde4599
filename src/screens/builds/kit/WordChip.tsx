/*
 * Draws a chip's word as a tag that takes the keyboard's focus and explains itself in a hover
 * card. The card's body is exported too, so that chips drawn as plain words can show it.
 */
import "./WordChip.css";
import { HoverCard } from "../../../controls/HoverCard";
import type { Chip } from "../build-chips";
import { HeartIcon } from "./HeartIcon";

type WordChipProps = Omit<Chip, "id">;

/** A word that its card explains. */
export function WordChip(chip: WordChipProps) {
  return (
    <HoverCard
      className="tag bl-chip"
      data-tone={chip.tone}
      tabIndex={0}
      card={() => <ChipCard {...chip} />}
    >
      {chip.hasHeart && <HeartIcon />}
      {chip.word}
    </HoverCard>
  );
}

/**
 * Without a `title` the card is headed by the chip's own word.
 */
export function ChipCard({ word, title = word, about }: WordChipProps) {
  return (
    <>
      <b className="hv-name">{title}</b>
      <p>{about}</p>
    </>
  );
}
