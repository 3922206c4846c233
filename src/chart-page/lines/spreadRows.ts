export type Row = {
  y: number;
  height: number;
  /** How hard the row is to move. Those with the same weight, 1 by default, give way alike. */
  weight?: number;
};

type Block = { count: number; height: number; weight: number; wantedTops: number };

/**
 * The middle of each row, as near to its `y` as it can be while no two overlap. Rows come from top to bottom. Where
 * they need more room than there is, they shrink alike.
 */
export function spreadRows(rows: readonly Row[], top: number, bottom: number): number[] {
  const needed = rows.reduce((sum, row) => sum + row.height, 0);
  const scale = Math.min(1, Math.max(0, bottom - top) / needed);
  const topOf = (block: Block) =>
    Math.max(top, Math.min(block.wantedTops / block.weight, bottom - block.height));

  const blocks: Block[] = [];
  for (const row of rows) {
    const height = row.height * scale;
    const { weight = 1 } = row;
    let block = { count: 1, height, weight, wantedTops: weight * (row.y - height / 2) };
    for (
      let above = blocks.at(-1);
      above && topOf(above) + above.height > topOf(block);
      above = blocks.at(-1)
    ) {
      blocks.pop();
      block = {
        count: above.count + block.count,
        height: above.height + block.height,
        weight: above.weight + block.weight,
        wantedTops: above.wantedTops + block.wantedTops - block.weight * above.height,
      };
    }
    blocks.push(block);
  }

  const middles: number[] = [];
  for (const block of blocks) {
    let edge = topOf(block);
    for (const row of rows.slice(middles.length, middles.length + block.count)) {
      middles.push(edge + (row.height * scale) / 2);
      edge += row.height * scale;
    }
  }
  return middles;
}
