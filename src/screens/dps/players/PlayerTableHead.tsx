import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { HeadTipCard } from "../HeadTipCard";
import type { PlayerColumn } from "./player-columns";

export function PlayerTableHead({ columns }: { readonly columns: readonly PlayerColumn[] }) {
  return (
    <div ref={oneStop} className="mt-player-cells mt-player-table-head">
      <span className="mt-col-name">Name</span>
      <span className="mt-col-share">Share</span>
      {columns.map(({ key, word, tip }) => (
        <HoverCard
          key={key}
          className="mt-num"
          card={() => <HeadTipCard word={word} tip={tip} />}
          tabIndex={0}
          data-stop
        >
          {word}
        </HoverCard>
      ))}
    </div>
  );
}
