import type { ReactNode } from "react";
import { factLine, statFacts } from "../../../shared/database/items/item-facts";
import { publisherPictureUrl } from "../../../shared/database/pictures";
import { joined } from "../../../shared/database/words/words";
import type { FullItem } from "../../../shared/lookup/types";
import { CardHead } from "../../controls/CardHead";
import { CardHint } from "../../database/CardParts";
import { DbPicture } from "../../database/DbPicture";
import { CARD_DELAY_MS, CARD_FAILURE_NOTES, useOfficialCard } from "../../database/official-card";
import { StatPart } from "../../database/StatPart";

interface OfficialCardByIdProps {
  readonly id: number;
  /** This and the rest show until the official card is there, or in its place. */
  readonly name: string;
  readonly grade?: string | null;
  readonly gradeName?: string | null;
  /** Path of its picture on the publisher's asset host. */
  readonly icon?: string | null;
  readonly about?: string | null;
  readonly hint?: string | null;
  /** What the caller has to add, below the head. */
  readonly children?: ReactNode;
}

/** The card of an item known by its id alone: as the official site shows it, at +0. */
export function OfficialCardById(props: OfficialCardByIdProps) {
  const { id, name, grade, gradeName, icon, about, hint, children } = props;
  const answer = useOfficialCard(id, 0, CARD_DELAY_MS);
  const card = answer?.ok ? answer.data : null;
  const officialLine =
    card && joined(card.gradeName ?? gradeName, card.category, card.race !== "All" && card.race);
  return (
    <>
      <CardHead
        pic={
          <DbPicture
            src={card?.icon ?? publisherPictureUrl(icon)}
            size={48}
            letter={card?.name ?? name}
          />
        }
        name={card?.name ?? name}
        grade={(card?.grade ?? grade)?.toLowerCase()}
        about={officialLine ?? about ?? gradeName}
      />
      {children}
      {card && <OfficialFacts card={card} id={id} />}
      {!answer && <p className="db-muted">Reading the official card</p>}
      {answer?.ok === false && <p className="db-muted">{CARD_FAILURE_NOTES[answer.reason]}</p>}
      {hint && <CardHint>{hint}</CardHint>}
    </>
  );
}

function OfficialFacts({ card, id }: { readonly card: FullItem; readonly id: number }) {
  return (
    <>
      <StatPart title="Stats" stats={statFacts(card.mainStats)} />
      {card.desc && <p>{card.desc}</p>}
      <p className="db-muted">{joined(factLine("origin", card), `Id\u00a0${id}`)}</p>
    </>
  );
}
