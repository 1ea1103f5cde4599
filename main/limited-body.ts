/** A response's bytes. Null when there are none, or more than `most`: the rest is then never read. */
export async function limitedBody(response: Response, most: number): Promise<Uint8Array | null> {
  const chunks: Uint8Array[] = [];
  let length = 0;
  for await (const chunk of response.body ?? []) {
    chunks.push(chunk);
    length += chunk.length;
    if (length > most) return null;
  }
  return length > 0 ? Buffer.concat(chunks) : null;
}
