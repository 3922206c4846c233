export type Row = { y: number; height: number };

type Block = { count: number; height: number; wantedTops: number };

/**
 * The middle of each row, as near to its `y` as it can be while no two overlap. Rows come from top to bottom. Where
 * they need more room than there is, they shrink alike.
 */
export function spreadRows(rows: readonly Row[], top: number, bottom: number): number[] {
  const needed = rows.reduce((sum, row) => sum + row.height, 0);
  const scale = Math.min(1, Math.max(0, bottom - top) / needed);
  const topOf = (block: Block) =>
    Math.max(top, Math.min(block.wantedTops / block.count, bottom - block.height));

  const blocks: Block[] = [];
  for (const row of rows) {
    const height = row.height * scale;
    let block = { count: 1, height, wantedTops: row.y - height / 2 };
    for (
      let above = blocks.at(-1);
      above && topOf(above) + above.height > topOf(block);
      above = blocks.at(-1)
    ) {
      blocks.pop();
      block = {
        count: above.count + block.count,
        height: above.height + block.height,
        wantedTops: above.wantedTops + block.wantedTops - block.count * above.height,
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
