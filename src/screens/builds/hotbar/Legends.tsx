import { HoverCard } from "../../../controls/HoverCard";
import { RING_WORDS, type Ring, ROLE_HINTS, ROLE_WORDS, type Role } from "./keys";

export function RingLegend({ rings }: { readonly rings: readonly Ring[] }) {
  return rings.map(ring => (
    <span key={ring} data-ring={ring}>
      {RING_WORDS[ring]}
    </span>
  ));
}

export function RoleLegend({ roles }: { readonly roles: readonly Role[] }) {
  return roles.map(role => (
    <HoverCard
      key={role}
      data-ring={role}
      tabIndex={0}
      card={() => (
        <>
          <b className="hv-name">{ROLE_WORDS[role]}</b>
          <p>{ROLE_HINTS[role]}</p>
        </>
      )}
    >
      {ROLE_WORDS[role]}
    </HoverCard>
  ));
}
