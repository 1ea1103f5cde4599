/** "Pilgrim's Ridge" in one word: "PilgrimsRidge". */
export function oneWord(name: string): string {
  return name
    .replace(/['’]/g, "")
    .split(/[^\p{L}\p{N}]+/u)
    .map(word => word.charAt(0).toUpperCase() + word.slice(1))
    .join("");
}

/** "Kaisinel's Favor" in an address: "kaisinels-favor". */
export function slug(name: string): string {
  return name
    .toLowerCase()
    .replace(/['’]/g, "")
    .replace(/[^a-z0-9]+/g, "-")
    .replace(/^-|-$/g, "");
}
