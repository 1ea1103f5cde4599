import { bridge } from "../bridge";

/**
 * Answers once the settings file holds what the main process has been told until now. That may take until the
 * disk has room again; false says that it won't be written at all.
 */
export async function settingsWritten(): Promise<boolean> {
  let stop = () => {};
  const turned = new Promise<boolean>(answer => {
    stop = bridge.onSettingsState(state => state === "saved" && answer(true));
  });
  try {
    const state = await bridge.getSettingsState();
    // What is changed while the file can't be read is dropped once it can.
    return state === "saved" || (state !== "unread" && (await turned));
  } catch {
    return false;
  } finally {
    stop();
  }
}
