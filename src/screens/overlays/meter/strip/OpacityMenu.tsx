import { OpacitySlider } from "../../window/OpacitySlider";
import { ToolMenu } from "./ToolMenu";

interface OpacityMenuProps {
  /** From 0 to 1. */
  readonly value: number;
  readonly onChange: (value: number) => void;
}

export function OpacityMenu({ value, onChange }: OpacityMenuProps) {
  return (
    <ToolMenu icon="opacity" label="Opacity" title={`Opacity ${Math.round(value * 100)}%`}>
      {() => (
        <>
          <h3>Opacity</h3>
          <OpacitySlider value={value} onChange={onChange} />
        </>
      )}
    </ToolMenu>
  );
}
