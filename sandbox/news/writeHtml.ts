/*
 * Turns the text of an article into HTML. The text is cut into blocks at empty lines, the first
 * characters of a block decide what it becomes, and the words inside then get their figures,
 * escaping and inline marks. Tables come either from bars in the text or from the figures
 * themselves.
 */
import { escapeHtml } from '../pages/page.ts';
import type { Figures } from './figures.ts';

type Context = { figures: Figures /** What addresses within the website begin with. */; website: string };

/** Puts figures in the place of "{price XAUUSD}". */
export const fillIn = (text: string, { say }: Figures): string =>
  text.replace(/\{([^{}]+)\}/g, (_, wish: string) => say(wish));

/**
 * The order matters. Figures go in first so that they are escaped with the text, and tags come
 * after escaping, which would otherwise turn them into visible text. Bold goes before italics,
 * since the single star would read "**a**" as "<em>*a</em>*".
 */
const writeInline = (text: string, { figures, website }: Context): string =>
  escapeHtml(fillIn(text, figures))
    .replace(/\*\*(.+?)\*\*/g, '<strong>$1</strong>')
    .replace(/\*(.+?)\*/g, '<em>$1</em>')
    .replace(/\[(.+?)\]\((.+?)\)/g, (_, name: string, address: string) => {
      // Only addresses within the website get the prefix: with website "/en", "/gold" becomes
      // "/en/gold". Others stay as written.
      return `<a href="${address.startsWith('/') ? website : ''}${address}">${name}</a>`;
    });

/**
 * Cells go in as they stand, so they must be HTML already.
 */
const writeRow = (cells: readonly string[], tag: 'th' | 'td'): string =>
  `<tr>${cells.map((cell) => `<${tag}>${cell}</${tag}>`).join('')}</tr>`;

const writeTable = ([head = [], ...rows]: readonly (readonly string[])[]): string =>
  `<table><thead>${writeRow(head, 'th')}</thead><tbody>${rows.map((row) => writeRow(row, 'td')).join('')}</tbody></table>`;

/**
 * A block is of one kind throughout. In lists each line is an item of its own, so an item cannot
 * run over two lines.
 */
const writeBlock = (block: string, context: Context): string => {
  const lines = block.split('\n');
  const write = (text: string) => writeInline(text, context);
  const writeItems = (mark: RegExp) =>
    lines.map((line) => `<li>${write(line.replace(mark, ''))}</li>`).join('');
  if (block.startsWith('{{')) return writeTable(context.figures.tabulate(block.slice(2, -2)));
  if (block.startsWith('## ')) return `<h2>${write(block.slice(3))}</h2>`;
  if (block.startsWith('> ')) return `<blockquote><p>${write(block.slice(2))}</p></blockquote>`;
  if (block.startsWith('- ')) return `<ul>${writeItems(/^- /)}</ul>`;
  if (/^\d+\. /.test(block)) return `<ol>${writeItems(/^\d+\. /)}</ol>`;
  // The outer bars leave an empty piece at either end, which slice drops: "| a | b |" gives a and
  // b. The first line becomes the head, and every further line a row.
  if (block.startsWith('|')) {
    return writeTable(
      lines.map((line) =>
        line
          .split('|')
          .slice(1, -1)
          .map((cell) => write(cell.trim())),
      ),
    );
  }
  return `<p>${write(lines.join(' '))}</p>`;
};

/** The little of Markdown that the articles use. Blocks stand apart by an empty line. */
export const writeHtml = (text: string, context: Context): string =>
  text
    .split(/\n{2,}/)
    .map((block) => writeBlock(block.trim(), context))
    .join('\n');
