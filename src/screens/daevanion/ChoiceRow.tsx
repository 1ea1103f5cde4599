import { HoverCard } from "../../controls/HoverCard";
import { SegmentedRadio } from "../../controls/SegmentedRadio";

export interface ExplainedChoice<Id> {
  readonly id: Id;
  readonly label: string;
  readonly words: string;
}

interface ChoiceRowProps<Id> {
  readonly label: string;
  readonly value: Id;
  readonly choices: readonly ExplainedChoice<Id>[];
  readonly onChange: (id: Id) => void;
}

/** A row of choices. Its card explains them side by side. */
export function ChoiceRow<Id extends string>({ label, ...radio }: ChoiceRowProps<Id>) {
  return (
    <div className="dv-choice">
      <span>{label}</span>
      <HoverCard
        card={() => (
          <dl className="dv-choices">
            {radio.choices.map(({ id, label, words }) => (
              <div key={id} aria-current={id === radio.value}>
                <dt>{label}</dt>
                <dd>{words}</dd>
              </div>
            ))}
          </dl>
        )}
      >
        <SegmentedRadio label={label} className="segmented-s" choosesByArrow {...radio} />
      </HoverCard>
    </div>
  );
}
