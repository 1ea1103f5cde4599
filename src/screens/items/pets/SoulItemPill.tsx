import { OfficialCardById } from "../OfficialCardById";
import { Pill } from "../Pill";

/** The item that gives a pet. */
export function SoulItemPill({ id }: { readonly id: number }) {
  const card = () => (
    <OfficialCardById id={id} name="Pet soul" about="The soul item that gives this pet" />
  );
  return (
    <Pill card={card}>
      <svg className="db-soul" viewBox="0 0 12 12" aria-hidden="true">
        <path d="M6 1.2C8 4 9.4 5.6 9.4 7.5a3.4 3.4 0 0 1-6.8 0C2.6 5.6 4 4 6 1.2Z" />
      </svg>
      <span>Soul item</span>
    </Pill>
  );
}
