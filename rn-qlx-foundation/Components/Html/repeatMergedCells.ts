import type { Node } from './parseHtml';

/** Repeats the cells of a table that span several rows in each of these rows. */
export function repeatMergedCells(rows: Node[]): Node[] {
  /** Cells that continue in the next row, by their first column. */
  const continuedCells: (Node | undefined)[] = [];
  return rows.map((row) => {
    if (typeof row === 'string' || row.tag !== 'tr') return row;
    const ownCells = [...row.children];
    const cells: Node[] = [];
    let column = 0;
    while (continuedCells[column] || ownCells.length > 0) {
      const cell = continuedCells[column] ?? (ownCells.shift() as Node);
      const { columns = 1, rows: height = 1 } = typeof cell === 'string' ? {} : cell;
      cells.push(cell);
      continuedCells[column] = typeof cell !== 'string' && height > 1 ? { ...cell, rows: height - 1 } : undefined;
      column += columns;
    }
    return { ...row, children: cells };
  });
}
