import { type FormEvent, useRef, useState } from "react";
import type { LayerKey } from "../../../../shared/map/layers";
import {
  MAX_PRESETS,
  type MapPreset,
  PRESET_NAME_MAX,
  presetName,
  presetNameTaken,
} from "../../../../shared/map/presets";
import type { MapSettings } from "../../../../shared/map/settings";
import { sameLayers } from "../../../../shared/map/visible";
import { drafts, typedText, useDraft } from "../../../choices/use-draft";
import { keptChoice, useAsFound, useKeptChoice } from "../../../choices/use-kept-choice";
import { firstPress } from "../../../controls/first-press";
import { Icon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import { oneStop } from "../../../controls/one-stop";
import { useClosing } from "../../../controls/use-closing";
import { leaveWayBack } from "../../../moments/ways-back";
import type { OptimisticRecord } from "../../../records/optimistic-store";
import { changeMap, mapNow } from "../map-store";
import { NOT_LOADED_WORDS } from "../own-pins";
import { BUILT_IN, showLayers } from "../shown-layers";

interface PresetsProps {
  readonly record: OptimisticRecord<MapSettings>;
  /** The layers on the map. */
  readonly shown: ReadonlySet<LayerKey>;
}

/** Whether a preset is being named, and what is typed as its name. */
const NAMING = keptChoice(false);
const NAMES = drafts<{ readonly name: string }>("map-preset", { name: typedText });

/** Choices of layers under a name: the built-in ones, then the player's own. */
export function Presets({ record, shown }: PresetsProps) {
  const { presets } = record.value;
  const [isNaming, setNaming] = useKeptChoice(NAMING);
  const isFound = useAsFound(isNaming);
  const layers = [...shown];
  const chipOf = (preset: { readonly shown: readonly LayerKey[] }) => ({
    type: "button" as const,
    className: "chip",
    "aria-pressed": sameLayers(preset.shown, layers),
    onClick: () => showLayers(preset.shown),
  });

  /** Answers why it can't be kept, if so. */
  function keep(typed: string): string | null {
    const name = presetName(typed);
    if (record.status !== "ready") return NOT_LOADED_WORDS;
    if (name === null) return "Name it first.";
    if (presetNameTaken(name, presets)) return "That name is taken.";
    if (presets.length >= MAX_PRESETS) return `${MAX_PRESETS} at most: delete one first.`;
    void changeMap({ presets: [...presets, { name, shown: layers }] });
    return null;
  }

  const isFull = presets.length >= MAX_PRESETS;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div className="chips" role="group" aria-label="Presets">
      <div ref={oneStop} className="map-presets">
        {BUILT_IN.map(preset => (
          <button key={preset.name} {...chipOf(preset)}>
            {preset.name}
          </button>
        ))}
        {presets.map(preset => (
          <span key={preset.name} className="map-own-preset">
            <button {...chipOf(preset)} title="Your preset: shows the layers you kept">
              <span className="cut">{preset.name}</span>
            </button>
            <IconButton
              icon="close"
              label={`Delete the preset ${preset.name}`}
              title="Delete this preset"
              // The next preset moves below the pointer: a double click would take it along.
              onClick={firstPress(() => removePreset(preset))}
            />
          </span>
        ))}
      </div>
      {isNaming ? (
        <PresetName isFound={isFound} onKeep={keep} onClose={() => setNaming(false)} />
      ) : (
        <button
          type="button"
          className="btn btn-quiet btn-s"
          disabled={isFull}
          title={
            isFull
              ? `${MAX_PRESETS} at most: delete one first`
              : "Keep the layers shown now under a name"
          }
          onClick={() => setNaming(true)}
        >
          <Icon name="plus" />
          Save as preset
        </button>
      )}
    </div>
  );
}

function removePreset({ name }: MapPreset) {
  const { presets } = mapNow();
  const place = presets.findIndex(preset => preset.name === name);
  const preset = presets[place];
  if (!preset) return;
  void changeMap({ presets: presets.toSpliced(place, 1) });
  leaveWayBack({
    words: `Preset "${name}" deleted`,
    // It needs its name and a place.
    part() {
      const kept = mapNow().presets;
      return presetNameTaken(name, kept) || kept.length >= MAX_PRESETS;
    },
    undo: () => void changeMap({ presets: mapNow().presets.toSpliced(place, 0, preset) }),
  });
}

interface PresetNameProps {
  /** The player finds it as he left it: it doesn't take the focus. */
  readonly isFound: boolean;
  readonly onKeep: (name: string) => string | null;
  readonly onClose: () => void;
}

function PresetName({ isFound, onKeep, onClose }: PresetNameProps) {
  const field = useRef<HTMLInputElement>(null);
  const form = useDraft(NAMES("new"), { name: "" });
  const { name } = form.draft;
  const [refusal, setRefusal] = useState<string | null>(null);
  useClosing(giveUp);

  function giveUp() {
    form.giveUp(`Preset "${name}" not saved`, () => NAMING.choose(true));
    onClose();
  }

  function keep(event: FormEvent) {
    event.preventDefault();
    const found = onKeep(name);
    if (found === null) {
      form.end();
      return onClose();
    }
    setRefusal(found);
    field.current?.focus();
  }

  return (
    <form className="map-naming" onSubmit={keep}>
      <input
        ref={field}
        type="text"
        maxLength={PRESET_NAME_MAX}
        placeholder="Name it"
        aria-label="The preset's name"
        aria-invalid={refusal !== null}
        spellCheck={false}
        autoComplete="off"
        // biome-ignore lint/a11y/noAutofocus: the player has just asked for it.
        autoFocus={!isFound}
        value={name}
        onChange={event => {
          form.change({ name: event.target.value });
          setRefusal(null);
        }}
      />
      <button type="submit" className="btn btn-s">
        Save
      </button>
      <IconButton icon="close" label="Cancel" onClick={giveUp} />
      {refusal !== null && <p role="alert">{refusal}</p>}
    </form>
  );
}
