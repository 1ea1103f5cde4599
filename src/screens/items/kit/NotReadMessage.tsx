import { StatusPlate } from "../../../controls/StatusPlate";
import "./NotReadMessage.css";

interface NotReadMessageProps {
  readonly what: string;
  readonly title?: string;
}

/** Stands in place of a section whose file could not be loaded. */
export function NotReadMessage({ what, title }: NotReadMessageProps) {
  return (
    <div className="db-not-read" role="status">
      <StatusPlate
        title={title}
        line={`The ${what} could not be read. Restart the app to try again.`}
      />
    </div>
  );
}
