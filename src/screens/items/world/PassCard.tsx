/*
 * Draws one pass as a card: its picture, its dates, prices and limits as facts, the rewards that
 * Premium gives at once, and links to its timer and tasks. The current time matters to one choice,
 * whether the timer link is shown. TaskLinks is exported so that attendance logs can link to their
 * tasks in the same way.
 */
import type { Pass } from "../../../../shared/database/world/passes";
import { limitText, windowText } from "../../../../shared/database/world/purchases";
import { MINUTE } from "../../../../shared/units";
import { dateText } from "../../../../shared/words/dates";
import { numberText } from "../../../../shared/words/numbers";
import { CardPart, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { checklistTaskLink, timerCardLink } from "../../../database/links";
import { useNow } from "../../../moments/use-now";
import { timerPictureUrl } from "../../../timers/timer-pictures";
import { GoLink } from "../GoLink";
import { hasSeasonCard, taskName, timerName } from "../linked-names";
import { RewardPill } from "./RewardPill";

interface PassCardProps {
  readonly pass: Pass;
  /** Its track is the one below. */
  readonly isShown: boolean;
  readonly index: ItemIndex;
}

/** What a pass costs and gives at once. */
export function PassCard({ pass, isShown, index }: PassCardProps) {
  // Both names and timer can be missing. Without names the line with the two faction names is left
  // out; without a timer the picture has no source and just the pass's name to go by, and there is
  // no timer link.
  const { name, names, premium, timer, checklist } = pass;
  // Minute steps are fine enough, since the time serves only to ask hasSeasonCard whether the
  // timer has a card to link to.
  const now = useNow(MINUTE);
  // Turning false into undefined makes React leave aria-current out on the other cards; a plain
  // false would be written out as the text "false".
  return (
    <article className="card db-pass" aria-current={isShown || undefined}>
      <header>
        <DbPicture
          className="db-mark"
          src={timer && timerPictureUrl(timer)}
          size={44}
          letter={name}
        />
        <div>
          <h4>{name}</h4>
          {names && (
            <p>
              Elyos: {names.Elyos} · Asmodian: {names.Asmodian}
            </p>
          )}
        </div>
      </header>
      <FactRows
        rows={[
          ["Where", pass.where],
          ["Premium sold", windowText(pass.sale)],
          ["Rewards and missions until", `${dateText(pass.until)}, the maintenance`],
          ["Levels", pass.maxLevel],
          ["A level bought", `${numberText(pass.levelCost)} Quna`],
          ["Pass EXP a week", numberText(pass.weeklyCap)],
          ["Premium", `${numberText(premium.price)} ${premium.currency}`],
          ["Limit", limitText(pass.limit)],
        ]}
      />
      {premium.bonus.length > 0 && (
        <CardPart title="Premium at once">
          <div className="db-pills">
            {premium.bonus.map(reward => (
              <RewardPill key={reward.name} r={reward} index={index} />
            ))}
          </div>
        </CardPart>
      )}
      <p className="db-world-links">
        {timer && hasSeasonCard(timer, now) && (
          <GoLink to={timerCardLink(timer)}>{timerName(timer)} on Timers & Alerts ›</GoLink>
        )}
        <TaskLinks ids={checklist} />
      </p>
    </article>
  );
}

/** From a pass or an attendance log to its tasks. */
export function TaskLinks({ ids }: { readonly ids: readonly string[] }) {
  // Returns a bare array, so the links sit directly in the caller's paragraph, and an empty list
  // adds nothing to it. Each id is also the React key and must not repeat within the list.
  return ids.map(id => (
    <GoLink key={id} to={checklistTaskLink(id)}>
      {taskName(id)} on the Checklist ›
    </GoLink>
  ));
}
