import { useEffect, useRef } from "react";

/** For a computer that keeps the clipboard from us: the player copies the text. */
export function CodeToCopy({ code }: { readonly code: string }) {
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => {
    field.current?.closest(".tm-card")?.scrollIntoView({ block: "nearest" });
    field.current?.select();
  }, []);
  return (
    <label className="tm-code">
      Copy it from here
      <input
        ref={field}
        type="text"
        readOnly
        spellCheck={false}
        value={code}
        onFocus={event => event.currentTarget.select()}
      />
    </label>
  );
}
