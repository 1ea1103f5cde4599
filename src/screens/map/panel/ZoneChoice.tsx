import { useNavigate } from "react-router";
import type { ZoneGroup } from "../../../../shared/map/map-zone";
import { mapZones } from "../../../../shared/map/map-zones";
import type { ZoneKey } from "../../../../shared/map/zones";
import { ListBox } from "../../../controls/ListBox";

export function ZoneChoice({ zone }: { readonly zone: ZoneKey }) {
  const navigate = useNavigate();
  return (
    <ListBox
      label="Zone"
      value={zone}
      groups={ZONE_CHOICES}
      onChange={key => void navigate(`/map/${key}`)}
    />
  );
}

const ZONE_GROUPS: readonly ZoneGroup[] = ["Elyos", "Asmodian", "Abyss"];

const ZONE_CHOICES = ZONE_GROUPS.map(group => ({
  label: group,
  choices: mapZones
    .filter(zone => zone.group === group)
    .map(({ key, name }) => ({ value: key, label: name })),
})).filter(({ choices }) => choices.length > 0);
