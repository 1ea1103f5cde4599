import { memo, useEffect, useEffectEvent, useState } from "react";
import { useNavigate, useParams } from "react-router";
import { type DatabaseSub, isDatabaseSub } from "../../../shared/database/settings";
import { useOwnAddress } from "../../address/use-own-address";
import { StatusPlate } from "../../controls/StatusPlate";
import { changeDatabase, useDatabase } from "../../database/database-store";
import { useItemIndex } from "../../database/item-index";
import { dbLink } from "../../database/links";
import { useLoaded } from "../../records/load-once";
import { SetCredit } from "./kit/credit";
import { NotReadMessage } from "./kit/NotReadMessage";
import { stepFromSearch } from "./kit/search-keys";
import { SectionTabs } from "./SectionTabs";
import { SECTIONS } from "./sections";
import "./DatabaseTab.css";

const TITLE = "Items, Crafting & Recipes";

export function DatabaseTab() {
  const navigate = useNavigate();
  const readdress = useOwnAddress();
  const routed = useParams()["*"]?.split("/")[0];
  const { value: settings, status } = useDatabase();
  const isReady = status !== "loading";
  const kept = isReady ? settings.sub : null;
  const section = isDatabaseSub(routed) ? routed : kept;
  const [credit, setCredit] = useState<string | null>(null);

  const keepSection = useEffectEvent((sub: DatabaseSub) => {
    if (settings.sub !== sub) void changeDatabase({ sub });
  });
  // Only a new route says which section to keep: the settings change before it does.
  useEffect(() => {
    if (isReady && section) keepSection(section);
  }, [isReady, section]);

  const nameSection = useEffectEvent((sub: DatabaseSub) =>
    readdress(dbLink(sub), { replace: true }),
  );
  useEffect(() => {
    if (section && section !== routed) nameSection(section);
  }, [section, routed]);

  return (
    <div className="db">
      <header className="db-head">
        <h1>{TITLE}</h1>
        <SectionTabs
          current={section}
          // As with any link, a second click leaves no second step back.
          onPick={id => void navigate(dbLink(id), { replace: id === section })}
        />
      </header>
      <div
        className="db-body"
        role="tabpanel"
        aria-label={section ? SECTIONS[section].label : undefined}
        onKeyDown={stepFromSearch}
      >
        <SetCredit value={setCredit}>
          {section && <SectionBody key={section} id={section} isReady={isReady} />}
        </SetCredit>
      </div>
      {/* A section tells it a moment later: until then it keeps its room, or lists would shift. */}
      <footer className="db-credit">{credit ?? "\u00a0"}</footer>
    </div>
  );
}

interface SectionBodyProps {
  readonly id: DatabaseSub;
  /** The settings have been read. */
  readonly isReady: boolean;
}

/** Every section waits for the item index, which most of them name things from. */
const SectionBody = memo(({ id, isReady }: SectionBodyProps) => {
  const { label, view } = SECTIONS[id];
  const { prices } = useDatabase().value;
  const index = useItemIndex();
  const View = useLoaded(view);
  if (index === "failed") {
    const line = "The item list could not be read. Restart the app to try again.";
    return <StatusPlate title={TITLE} line={line} />;
  }
  if (View === "failed") return <NotReadMessage what={label} />;
  return isReady && index && View && <View index={index} prices={prices} patch={changeDatabase} />;
});
