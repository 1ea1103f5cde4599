import { type FormEvent, useRef, useState } from "react";
import { LAYERS, type LayerKey } from "../../../../shared/map/layers";
import {
  BUILT_IN_PRESETS,
  MAX_PRESETS,
  type MapPreset,
  PRESET_NAME_MAX,
  presetLayers,
  presetName,
  presetNameTaken,
} from "../../../../shared/map/presets";
import type { MapSettings } from "../../../../shared/map/settings";
import { sameLayers } from "../../../../shared/map/visible";
import { firstPress } from "../../../controls/first-press";
import { Icon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import { oneStop } from "../../../controls/one-stop";
import { useClosing } from "../../../controls/use-closing";
import type { Notice } from "../../../moments/use-notice";
import type { OptimisticRecord } from "../../../records/optimistic-store";
import type { LayerChoice } from "../layer-choice";
import { changeMap, mapNow } from "../map-store";
import { NOT_LOADED_WORDS } from "../own-pins";

interface PresetsProps {
  readonly record: OptimisticRecord<MapSettings>;
  readonly layers: LayerChoice;
  readonly onRemoved: (notice: Notice) => void;
}

const BUILT_IN = BUILT_IN_PRESETS.map(name => ({ name, shown: presetLayers(name, LAYERS) }));

/** Choices of layers under a name: the built-in ones, then the player's own. */
export function Presets({ record, layers, onRemoved }: PresetsProps) {
  const { presets } = record.value;
  const [isNaming, setNaming] = useState(false);
  const shown = [...layers.shown];
  const chipOf = (preset: { readonly shown: readonly LayerKey[] }) => ({
    type: "button" as const,
    className: "chip",
    "aria-pressed": sameLayers(preset.shown, shown),
    onClick: () => layers.show(preset.shown),
  });

  /** Answers why it can't be kept, if so. */
  function keep(typed: string): string | null {
    const name = presetName(typed);
    if (record.status !== "ready") return NOT_LOADED_WORDS;
    if (name === null) return "Name it first.";
    if (presetNameTaken(name, presets)) return "That name is taken.";
    if (presets.length >= MAX_PRESETS) return `${MAX_PRESETS} at most: delete one first.`;
    void changeMap({ presets: [...presets, { name, shown }] });
    return null;
  }

  function remove(preset: MapPreset) {
    void changeMap({ presets: presets.filter(kept => kept !== preset) });
    onRemoved({
      words: `Preset "${preset.name}" deleted`,
      undo: () => void changeMap({ presets: [...mapNow().presets, preset] }),
    });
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
              onClick={firstPress(() => remove(preset))}
            />
          </span>
        ))}
      </div>
      {isNaming ? (
        <PresetName onKeep={keep} onClose={() => setNaming(false)} />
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

interface PresetNameProps {
  readonly onKeep: (name: string) => string | null;
  readonly onClose: () => void;
}

function PresetName({ onKeep, onClose }: PresetNameProps) {
  const field = useRef<HTMLInputElement>(null);
  const [name, setName] = useState("");
  const [refusal, setRefusal] = useState<string | null>(null);
  const close = useClosing(onClose);

  function keep(event: FormEvent) {
    event.preventDefault();
    const found = onKeep(name);
    if (found === null) return close();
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
        autoFocus
        value={name}
        onChange={event => {
          setName(event.target.value);
          setRefusal(null);
        }}
      />
      <button type="submit" className="btn btn-s">
        Save
      </button>
      <IconButton icon="close" label="Cancel" onClick={close} />
      {refusal !== null && <p role="alert">{refusal}</p>}
    </form>
  );
}
