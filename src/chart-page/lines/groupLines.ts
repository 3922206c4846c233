/**
 * At most `most` groups of lines, each to share one tag. Lines come from the highest price down. While they are few
 * each stands alone; then those within `reach` of each other join, and the reach grows until the groups are few.
 */
export function groupLines<Line extends { price: number }>(
  lines: readonly Line[],
  most: number,
  reach: number,
): Line[][] {
  if (lines.length <= Math.max(1, most)) return lines.map((line) => [line]);
  if (most < 1 || !(reach > 0)) return [[...lines]];
  const groups: Line[][] = [];
  for (const line of lines) {
    const group = groups.at(-1);
    if (group && group[0]!.price - line.price < reach) group.push(line);
    else groups.push([line]);
  }
  return groups.length <= most ? groups : groupLines(lines, most, reach * 1.5);
}
