import "./Hotbar.css";
import type { BuildSkill } from "../../../../shared/builds/build";
import type { HotbarKey, HotbarSlot } from "../../../../shared/builds/hotbar";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { oneStop } from "../../../controls/one-stop";
import { buildSkillMap, skillMap } from "../build-skills";
import type { EditState } from "./edit-state";
import { HotbarCell } from "./HotbarCell";
import { KeyCap } from "./KeyCap";
import { fallbackRows, HOTBAR_ROWS, type KeyRoles, ringsShown, rolesShown } from "./keys";
import { RingLegend, RoleLegend } from "./Legends";
import { MacroKeyCell } from "./MacroKeyCell";

interface HotbarProps {
  readonly hotbar: readonly HotbarSlot[];
  readonly owner: Pick<ClassRecord, "skills">;
  /** The skills that the build takes. */
  readonly skills: readonly BuildSkill[];
  /** Makes the bar editable. */
  readonly edit?: EditState;
  /** What to tell of the players who run a skill. */
  readonly rate?: (skillId: number) => string | null;
  /** What the player does with each key; a bar that is edited shows the kinds of skills instead. */
  readonly roles?: KeyRoles;
  /** The key that runs the macro. */
  readonly macroKey?: HotbarKey | null;
  /** The name of the skill held on the left mouse button. */
  readonly held?: string | null;
}

const NO_ROLES: KeyRoles = new Map();
const NO_RATE = () => null;

/** The twelve keys, each with its stack above it. */
export function Hotbar({
  hotbar,
  owner,
  skills,
  edit,
  rate = NO_RATE,
  roles = NO_ROLES,
  macroKey = null,
  held = null,
}: HotbarProps) {
  const shownRoles = edit ? NO_ROLES : roles;
  const known = skillMap(owner);
  const taken = buildSkillMap({ skills });
  const rows = Array.from({ length: fallbackRows(hotbar, !!edit) + 1 }, (_, row) => row);
  const isMacroKey = (key: HotbarKey) =>
    shownRoles.size > 0 && key === macroKey && slotOf(hotbar, key).stack.length === 0;

  return (
    <div>
      {/* biome-ignore lint/a11y/useSemanticElements: a field set is for forms. */}
      <div
        className="hotbar-keys"
        role="group"
        aria-label="The hotbar's keys, each with its stack above it"
        ref={oneStop}
      >
        {HOTBAR_ROWS.map(keys => (
          <div key={keys[0]} className="hotbar-group">
            {keys.map(key => (
              <div key={key} className="hotbar-column">
                {rows
                  .toReversed()
                  .map(row =>
                    row === 0 && isMacroKey(key) ? (
                      <MacroKeyCell key={row} held={held} />
                    ) : (
                      <HotbarCell
                        key={row}
                        slot={slotOf(hotbar, key)}
                        row={row}
                        skills={known}
                        taken={taken}
                        edit={edit ?? null}
                        rate={rate}
                        role={shownRoles.get(key) ?? null}
                      />
                    ),
                  )}
                <KeyCap name={key} ring={shownRoles.get(key)} />
              </div>
            ))}
          </div>
        ))}
      </div>
      <div className="hotbar-legend">
        {shownRoles.size > 0 ? (
          <RoleLegend roles={rolesShown(shownRoles)} />
        ) : (
          <RingLegend rings={edit ? ["active", "stigma"] : ringsShown(hotbar, owner)} />
        )}
        <p>
          Pressed, a key tries its bottom skill first, then the rows above it
          {!edit && rows.length === 1 && " (this build stacks none)"}
        </p>
      </div>
    </div>
  );
}

function slotOf(hotbar: readonly HotbarSlot[], key: HotbarKey): HotbarSlot {
  return hotbar.find(slot => slot.key === key) ?? { key, stack: [] };
}
