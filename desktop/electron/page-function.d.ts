// The build makes one function of `page.ts`, with all that it imports inside.
declare module "*/page?function" {
  import type { Messenger } from "../../shared/bridge";

  const install: (messenger: Messenger) => void;
  export default install;
}
