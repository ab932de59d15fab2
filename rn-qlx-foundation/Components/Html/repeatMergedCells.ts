import type { Element, Node } from './parseHtml';

/** Repeats the cells of a table that span several rows in each of these rows. */
export function repeatMergedCells(rows: Node[]): Node[] {
  /** Cells that continue in the next row, from left to right. */
  let continuedCells: { column: number; cell: Element }[] = [];
  return rows.map((row) => {
    if (typeof row === 'string' || row.tag !== 'tr') return row;
    const ownCells = [...row.children];
    const cells: Node[] = [];
    const nextCells: typeof continuedCells = [];
    let column = 0;
    const add = (cell: Node) => {
      cells.push(cell);
      const { columns = 1, rows: height = 1 } = typeof cell === 'string' ? {} : cell;
      if (typeof cell !== 'string' && height > 1) nextCells.push({ column, cell: { ...cell, rows: height - 1 } });
      column += columns;
    };
    for (const continued of continuedCells) {
      while (column < continued.column)
        add(ownCells.shift() ?? { tag: 'td', columns: continued.column - column, children: [] });
      add(continued.cell);
    }
    ownCells.forEach(add);
    continuedCells = nextCells;
    // A row without cells of its own only ends merged cells.
    return { ...row, children: row.children.length > 0 ? cells : [] };
  });
}
