import { limitedBody } from "./limited-body";

/** Parsing holds up the meter: 80 MB would stop it for more than a second. */
const MAX_BYTES = 8 * 1024 * 1024;

export class HttpError extends Error {
  constructor(readonly status: number) {
    super(`HTTP ${status}`);
  }
}

/** What a service answered in JSON. Fails by status, by size, or by what is no JSON. */
export async function jsonAnswer(response: Response): Promise<unknown> {
  if (!response.ok) {
    await response.body?.cancel();
    throw new HttpError(response.status);
  }
  const body = await limitedBody(response, MAX_BYTES);
  if (!body) throw new Error("the answer is empty or too large");
  return JSON.parse(new TextDecoder().decode(body));
}
