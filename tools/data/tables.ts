/** The text between a Markdown heading and the next one of its level. */
export function sectionOf(text: string, marks: "##" | "###", title: string): string {
  const section = `\n${text}`.split(`\n${marks} `).find(part => part.startsWith(`${title}\n`));
  if (section === undefined) throw new Error(`No heading "${marks} ${title}"`);
  return section;
}

/** The rows of a text's Markdown table, each cell under its column's head. */
export function tableRows(text: string): Record<string, string>[] {
  const [heads = [], , ...rows] = text
    .split("\n")
    .filter(line => line.startsWith("|"))
    .map(line =>
      line
        .split("|")
        .slice(1, -1)
        .map(cell => cell.trim()),
    );
  return rows.map(cells => {
    if (cells.length !== heads.length) throw new Error(`A cell too many or too few: ${cells}`);
    return Object.fromEntries(heads.map((head, i) => [head, cells[i] as string]));
  });
}

/** The words of a cell that lists several. */
export function listIn(cell: string | undefined): string[] {
  return cell ? cell.split(", ") : [];
}
