import type { OwnBuild } from "../../../../shared/builds/build";
import { buildCode } from "../../../../shared/builds/build-code";
import { tooLongWords } from "../../../../shared/builds/code-words";
import { remembered } from "../../../../shared/remembered";
import { numberText } from "../../../../shared/words/numbers";
import { CopyCodeButton } from "../../../controls/CopyCodeButton";

interface ShareBuildButtonProps {
  readonly build: OwnBuild;
  readonly className?: string;
}

const codeOf = remembered(buildCode);

export function ShareBuildButton({ build, className }: ShareBuildButtonProps) {
  const { length } = codeOf(build);
  return (
    <CopyCodeButton
      label="Share"
      title={
        tooLongWords(length) === null
          ? `Its code on the clipboard, to paste in a chat (${numberText(length)} characters: fits one Discord message)`
          : `Its code on the clipboard (${numberText(length)} characters: too long for one Discord message)`
      }
      className={className}
      code={() => codeOf(build)}
      warning={code => tooLongWords(code.length)}
    />
  );
}
