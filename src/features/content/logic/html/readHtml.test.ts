/*
 * Feeds HTML to readHtml and compares the blocks it returns, which write turns into short strings
 * so that a whole result fits on one line of a case. The tables of cases cover what is drawn, what
 * is dropped, which links survive and which ratio a picture gets. Huge inputs and random ones
 * check that reading ends in time, throws nothing and keeps the first paragraph. The table tests
 * pass the rows on to layOutTable and check the widths that come back.
 */
import { expect, it, test } from 'vitest';
import { createDraw } from '../../../../../test/fuzz/spoil';
import type { HtmlBlock } from './HtmlBlock';
import { CELL_PADDING, layOutTable } from './layOutTable';
import { readHtml } from './readHtml';

/** Short enough to be read: "h2 A title", "• An item [https://…]", "picture https://…". */
const write = (block: HtmlBlock): string => {
  const { marker, depth, isQuoted } = block;
  // Items of an outermost list have depth 1 and get no indent; depth 2 gets two blanks. A second
  // paragraph in an item has the depth but no marker, because the reader clears the marker after
  // the first block: "  3. B", then "  C".
  const place = `${isQuoted ? '> ' : ''}${'  '.repeat(Math.max(depth - 1, 0))}${marker ? `${marker} ` : ''}`;
  // Shows bold and links alone. Italics leave no trace, so the case of broken nesting expects
  // "*A*" although that letter is italic too.
  const join = (spans: { text: string; marks: { link?: string; isBold?: boolean } }[]) =>
    spans
      .map(({ text, marks }) => (marks.isBold ? `*${text}*` : text) + (marks.link ? ` [${marks.link}]` : ''))
      .join('');
  // Rows of a table are joined by the same line break that can stand within a cell. "A | B\n1\n2 |
  // 3 4" is therefore two rows, the second beginning with a cell of two lines.
  switch (block.type) {
    case 'text':
      return `${place}${block.look === 'body' ? '' : `${block.look} `}${join(block.spans)}`;
    case 'picture':
      return `${place}picture ${block.uri} ${block.label}`;
    case 'table':
      return block.rows.map((row) => row.map(({ spans }) => join(spans)).join(' | ')).join('\n');
    case 'rule':
      return '---';
  }
};
const read = (html: string) => readHtml(html).map(write);

// Some results depend on the order of reading. A table is added as soon as it opens, so its
// caption follows it. A table within a cell becomes text of that cell, with a blank put in at each
// inner cell: "3 4".
test.each([
  ['paragraphs', '<p>One\n  <b>two</b>  three<p>Four &amp; five', ['One *two* three', 'Four & five']],
  ['line breaks', 'One <br> two<br/>three', ['One \ntwo\nthree']],
  ['headings', '<h1>A</h1>b<h3>C</h3>', ['h1 A', 'b', 'h3 C']],
  [
    'lists in lists',
    '<ul><li>A<ol start="3"><li><p>B</p><p>C</p></li><li>D</ol><li>E</ul>F',
    ['• A', '  3. B', '  C', '  4. D', '• E', 'F'],
  ],
  ['quotations', '<blockquote><p>A</p><ul><li>B</ul></blockquote>C', ['> A', '> • B', 'C']],
  [
    'figures',
    '<figure><img src="https://a.test/b.png" alt="B"><figcaption>C</figcaption></figure><hr>',
    ['picture https://a.test/b.png B', 'caption C', '---'],
  ],
  [
    'tables, with whatever stands in a cell',
    '<table><caption>T</caption><tr><th>A<th>B<tr><td><p>1</p><p>2</p><td><table><tr><td>3<td>4</table></table>',
    ['A | B\n1\n2 | 3 4', 'caption T'],
  ],
  [
    'folding sections and labels',
    '<amp-accordion><section><h4>A</h4><div><input type="checkbox"><label>B</label></div></section></amp-accordion>',
    ['h4 A', 'B'],
  ],
  ['prepared text', '<pre>a\n  b</pre>', ['a\n  b']],
  ['unknown elements', '<blink>A</blink> <x-y onload="b()">B</x-y>', ['A B']],
  ['a text that ends within a tag', '<p>If <b>EUR</b> <USD parity holds', ['If *EUR*']],
  ['a text that ends within a list', '<ul><li>One</li><li>Two</li><li class="', ['• One', '• Two']],
  ['nothing', '<p>&nbsp;</p><div> </div><table> </table>', []],
])('draws %s', (_, html, expected) => expect(read(html)).toEqual(expected));

/**
 * Stands wherever a case could run something. If it came through even as plain text, the
 * comparison would fail.
 */
const ATTACK = 'alert(1)';

// A case without a third entry expects exactly "A", by the default of the parameter. The blocks
// are joined without a separator, so a picture or an empty-looking extra block with words would
// show up as well.
test.each([
  ['a script', `A<script>${ATTACK}</script>`],
  ['a script in another one', `A<scr<script>ipt>${ATTACK}</script>`],
  ['a script without an end', `A<script>${ATTACK}`],
  ['a style', 'A<style>p{background:url(https://a.test)}</style>'],
  ['handlers', `<p onclick="${ATTACK}" onmouseover=${ATTACK}>A</p>`],
  ['a frame', `A<iframe src="javascript:${ATTACK}">${ATTACK}</iframe><iframe srcdoc="<b>${ATTACK}</b>">`],
  ['a drawing', `A<svg onload="${ATTACK}"><foreignObject><p>${ATTACK}</p></foreignObject></svg>`],
  [
    'a formula that hides a style',
    `A<math><mtext><table><style><img src=x onerror="${ATTACK}"></table></math>`,
  ],
  ['a form', `A<form action="javascript:${ATTACK}"><input name="password"><button>${ATTACK}</button></form>`],
  ['an object', `A<object data="data:text/html,x">${ATTACK}</object><embed src="https://a.test">`],
  [
    'a page that leads on',
    'A<meta http-equiv="refresh" content="0;url=https://a.test"><base href="https://a.test">',
  ],
  ['a comment', `A<!-- --!><script>${ATTACK}</script>`],
  ['a picture that runs', `A<img src="javascript:${ATTACK}"><img src=x onerror="${ATTACK}">`],
  ['a picture with its data', 'A<img src="data:image/svg+xml,<svg onload=x>"><img src="file:///etc/passwd">'],
  ['a picture that counts readers', 'A<img src="https://a.test/p.gif" width="1" height="1">'],
  [
    'such a picture with a style',
    'A<img src="https://a.test/p.gif" style="border:0; width: 1px; height: 1px">',
  ],
  [
    'what its author hides',
    'A<div style="Display: none">B<img src="https://a.test/p.gif"></div><p hidden>C</p>',
  ],
  ['broken nesting', '<p><b><i>A</b></p></i></table></td></div>', '*A*'],
])('leaves at most words of %s', (_, html, expected = 'A') => expect(read(html).join('')).toBe(expected));

test.each([
  ['https://a.test/b?c=d', 'https://a.test/b?c=d'],
  ['HTTP://a.test', 'HTTP://a.test'],
  [' https://a.test\n/b ', 'https://a.test/b'],
  ['mailto:a@b.test', 'mailto:a@b.test'],
  [`javascript:${ATTACK}`],
  [`JaVaScRiPt:${ATTACK}`],
  [`java\tscript\n:${ATTACK}`],
  [`\u0001\u0000 javascript:${ATTACK}`],
  [`&#106;avascript&colon;${ATTACK}`],
  [`java&#10;script&#58;${ATTACK}`],
  [`vbscript:${ATTACK}`],
  ['data:text/html,<script>x</script>'],
  ['blob:https://a.test/1'],
  ['intent://a#Intent;end'],
  ['zelvarin://Portfolio'],
  ['tel:112'],
  ['file:///etc/passwd'],
  ['//a.test'],
  ['/b'],
  ['https://'],
])('a link to %j leads to %s', (address, expected = undefined) =>
  expect(read(`<a href='${address}'>A</a>`)).toEqual([expected ? `A [${expected}]` : 'A']),
);

// Every input has to exceed a limit of the reader, since the last block must be "…". With joined
// cells, 999 is lowered to 50 each way, so one cell counts 2,500 pieces, and the reader stops when
// the third row opens.
test.each([
  ['levels', '<b>'.repeat(1e6)],
  ['levels that end in disorder', '<i>'.repeat(1e5) + '</b>'.repeat(1e6)],
  ['lists in lists', '<ul><li>'.repeat(1e6)],
  ['paragraphs', '<p>x'.repeat(1e6)],
  ['letters', 'x &lt; '.repeat(1e6)],
  ['beginnings of elements', '<'.repeat(1e6)],
  ['line breaks', '<br>'.repeat(1e6)],
  ['blanks in an address', `<a href="a${' '.repeat(2e5)}a">${'<p>x'.repeat(1e4)}`],
  ['words in a cell', `<table><tr><td>${'x '.repeat(1e6)}`],
  ['joined cells', `<table>${'<tr><td colspan=999 rowspan=999>x'.repeat(1e5)}</table>`],
])('is not held up by a million %s', (_, html) => {
  const start = performance.now();
  const blocks = readHtml(`<p>First</p>${html}`);
  // Laying out is timed too, because a few joined cells can stand for thousands of places in the
  // grid.
  for (const block of blocks) if (block.type === 'table') layOutTable(block.rows);
  expect(performance.now() - start).toBeLessThan(3000);
  expect(write(blocks[0]!)).toBe('First');
  // The reader adds this block only after it was cut short, so it proves that a limit took effect
  // and that the input was not simply read to its end.
  expect(write(blocks.at(-1)!)).toBe('…');
});

/** What texts are made of, well or badly. */
const PIECES =
  'If EUR <USD parity holds|<p>|</p>|<p |<b>|</b|<a href="https://a.test">|<a href=|</a>|<ul><li>|</li>|</ul>|<table>|<tr>|' +
  '<td colspan=2>|</td>|</table>|<br/|<img src="https://a.test/b.png">|<img |<svg>|<form>|</form>|<!--|-->|&amp;|&#|"|>|<|</|\u0000';

it('reads any text, however it is put together and wherever it ends', () => {
  const draw = createDraw(1);
  const pieces = PIECES.split('|');
  for (let round = 0; round < 3000; round++) {
    const text = Array.from({ length: draw(12) }, () => pieces[draw(pieces.length)]).join('');
    // Cuts the text anywhere, also within a tag or an entity. The first paragraph is closed before
    // it, so nothing that follows may change it.
    const html = `<p>First</p>${text.slice(0, draw(text.length + 1))}`;
    const blocks = readHtml(html);
    for (const block of blocks) if (block.type === 'table') layOutTable(block.rows);
    // Random text has no known result, so only the first block is compared. The HTML is given as
    // the message, to show which text failed.
    expect(write(blocks[0]!), html).toBe('First');
  }
});

// 600 / 400 gives 1.5. "100%" and a missing size are no numbers, and 2 / 1000000 lies below the
// smallest ratio accepted, 0.2.
test.each([
  ['width="600" height="400"', 1.5],
  ['width="100%" height="400"', undefined],
  ['width="2" height="1000000"', undefined],
  ['', undefined],
])('a picture with %j has the ratio %j', (size, ratio) =>
  expect(readHtml(`<img src="https://a.test/b.png" ${size}>`)[0]).toHaveProperty('ratio', ratio),
);

it('gives the cells of a column one width, also around joined ones', () => {
  const [table] = readHtml(`<table>
    <tr><th>A</th><th colspan="2">A long heading over two</th></tr>
    <tr><td rowspan="2">Reaches down</td><td>1</td><td>2</td></tr>
    <tr><td>3</td></tr>
  </table>`);
  const rows = layOutTable(table?.type === 'table' ? table.rows : []);
  const [first, second, third] = rows.map((row) => row.map(({ width }) => width));
  expect(second).toEqual([expect.any(Number), 46, 46]);
  // The heading over two columns is as wide as both, 46 + 46 = 92. Its long text does not widen
  // them.
  expect(first).toEqual([second![0], 92]);
  expect(third).toEqual(second);
  // The third row has one cell of its own. The place before it is taken by the cell that reaches
  // down, the one after it is left empty, and both still have a width.
  expect(rows[2]!.map(({ cell }) => cell?.spans[0]?.text)).toEqual([undefined, '3', undefined]);
  expect(second![0]).toBeGreaterThan(46);
});

/** As wide as they stand in a table, in points. */
test.each([
  ['GBPNOK', 49],
  ['GOOG', 38],
  ['20000.00', 58],
  ['+0.08%', 45],
])('%s fits into its cell in one piece', (word, width) => {
  const [table] = readHtml(`<table><tr><td>${word}</td></tr></table>`);
  const [[cell] = []] = layOutTable(table?.type === 'table' ? table.rows : []);
  // The padding stands on both sides, so the word has only what is left between them.
  expect(cell!.width - 2 * CELL_PADDING).toBeGreaterThanOrEqual(width);
});
