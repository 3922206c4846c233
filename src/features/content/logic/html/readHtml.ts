import { Parser } from 'htmlparser2';
import { isPictureAddress } from '#/platform/pictures/isPictureAddress';
import type { HtmlBlock, HtmlCell, HtmlContent, HtmlMarks, HtmlSpan, HtmlTextLook } from './HtmlBlock';
import { toSafeLink } from './toSafeLink';

/** No article comes near these. More would hold up the phone. */
const MOST_LEVELS = 200;
const MOST_PIECES = 5000;
const MOST_LETTERS = 300_000;
const MOST_CELLS_JOINED = 50;

const toSet = (names: string): ReadonlySet<string> => new Set(names.split(' '));

/** These go with all that is in them. */
const HIDDEN = toSet(
  'script style template title iframe frameset noframes object applet svg math form select textarea button ' +
    'datalist audio video canvas',
);

/** These begin and end a line. Of elements that stand in no list here, the text is left. */
const BLOCKS = toSet(
  'address amp-accordion article aside blockquote body caption center dd details div dl dt fieldset figcaption ' +
    'figure footer h1 h2 h3 h4 h5 h6 header hr li main nav ol p pre section summary table tr ul',
);

/** A name such as "scr<script" is no mistake. */
const isHidden = (name: string): boolean => HIDDEN.has(name) || name.includes('<');

const HEADINGS = toSet('h1 h2 h3 h4 h5 h6');

const MARKS: ReadonlyMap<string, HtmlMarks> = new Map([
  ['b', { isBold: true }],
  ['strong', { isBold: true }],
  ['i', { isItalic: true }],
  ['em', { isItalic: true }],
  ['u', { isUnderlined: true }],
  ['ins', { isUnderlined: true }],
  ['s', { isStruck: true }],
  ['del', { isStruck: true }],
]);

/** What holds for all that is in an element. */
type Context = {
  marks: HtmlMarks;
  look: HtmlTextLook;
  depth: number;
  isQuoted: boolean;
  isPreformatted?: boolean;
  isHidden?: boolean;
  list?: { next?: number };
  /** Its marker waits for the first thing in it. */
  item?: { marker?: string };
  rows?: HtmlCell[][];
  cell?: HtmlCell;
};

type Attributes = Record<string, string | undefined>;

const toCount = (text: string | undefined): number =>
  Math.min(Math.max(Number.parseInt(text ?? '', 10) || 1, 1), MOST_CELLS_JOINED);

/** By the author, such as the first line of a letter that only an overview shows. */
const isConcealed = ({ hidden, style = '' }: Attributes): boolean =>
  hidden !== undefined || /(^|[\s;])display\s*:\s*none/i.test(style);

/** Pictures of one point tell a server who reads. */
const isDot = ({ width, height, style = '' }: Attributes): boolean =>
  [width, height].some((side) => /^[01](px)?$/.test(side ?? '')) ||
  /(^|[\s;])(width|height)\s*:\s*[01](px)?\s*(;|$)/i.test(style);

const toRatio = ({ width, height }: Attributes): number | undefined => {
  const ratio = Number(width) / Number(height);
  return ratio > 0.2 && ratio < 10 ? ratio : undefined;
};

const trim = (spans: readonly HtmlSpan[]): HtmlSpan[] => {
  const hasText = ({ text }: HtmlSpan) => text.trim() !== '';
  const trimmed = spans.slice(Math.max(spans.findIndex(hasText), 0), spans.findLastIndex(hasText) + 1);
  const [first, last] = [trimmed[0], trimmed.at(-1)];
  if (first) first.text = first.text.trimStart();
  if (last) last.text = last.text.trimEnd();
  return trimmed;
};

const TOP: Context = { marks: {}, look: 'body', depth: 0, isQuoted: false };

/** Goes through the elements once and keeps what may be shown. */
class HtmlReader {
  private readonly blocks: HtmlBlock[] = [];
  private readonly parents: Context[] = [];
  private context = TOP;
  private line: HtmlSpan[] = [];
  /** Kept apart, because to look into a text that grows would copy all of it each time. */
  private lastLetter = '';
  private pieces = 0;
  private letters = 0;
  private isCut = false;

  private readonly parser = new Parser({
    // Not with the attributes: where the text ends before them, the element is closed all the same.
    onopentagname: () => this.parents.push(this.context),
    onopentag: (name, attributes) => this.open(name, attributes),
    onclosetag: (name) => this.close(name),
    ontext: (text) => this.write(text),
  });

  read(html: string): HtmlBlock[] {
    this.parser.end(html);
    this.endLine();
    this.context = TOP;
    if (this.isCut) this.add({ type: 'text', look: 'body', spans: [{ text: '…', marks: {} }] });
    return this.blocks.filter((block) => block.type !== 'table' || block.rows.some((row) => row.length));
  }

  private open(name: string, attributes: Attributes): void {
    const { context } = this;
    if (this.parents.length > MOST_LEVELS || this.pieces > MOST_PIECES) this.cut();
    else if (isHidden(name) || isConcealed(attributes)) this.context = { ...context, isHidden: true };
    else if (!context.isHidden) {
      if (BLOCKS.has(name)) this.endLine();
      this.context = { ...context, ...this.enter(name, attributes) };
    }
  }

  private close(name: string): void {
    const { cell, isHidden } = this.context;
    if (!isHidden && BLOCKS.has(name)) this.endLine();
    this.context = this.parents.pop()!;
    if (cell && !this.context.cell) cell.spans = trim(cell.spans);
  }

  /** What holds within the element beside what holds around it. */
  private enter(name: string, attributes: Attributes): Partial<Context> | undefined {
    const { marks, depth, cell, rows } = this.context;
    if (HEADINGS.has(name)) return { look: name as HtmlTextLook };
    if (MARKS.has(name)) return { marks: { ...marks, ...MARKS.get(name) } };
    switch (name) {
      case 'a':
        return { marks: { ...marks, link: toSafeLink(attributes.href) } };
      case 'br':
        return this.put('\n');
      case 'hr':
        return this.add({ type: 'rule' });
      case 'img':
        return this.addPicture(attributes);
      case 'pre':
        return { isPreformatted: true };
      case 'blockquote':
        return { isQuoted: true };
      case 'caption':
      case 'figcaption':
        return { look: 'caption' };
      case 'ul':
        return { depth: depth + 1, list: {} };
      case 'ol':
        return { depth: depth + 1, list: { next: Number.parseInt(attributes.start ?? '', 10) || 1 } };
      case 'li':
        return this.enterItem();
      case 'table':
        return cell ? undefined : this.enterTable();
      case 'tr':
        if (!cell) rows?.push([]);
        return undefined;
      case 'td':
      case 'th':
        return cell ? this.put(' ') : this.enterCell(name === 'th', attributes);
      default:
        return undefined;
    }
  }

  private enterItem(): Partial<Context> | undefined {
    const { cell, list } = this.context;
    const marker = list?.next === undefined ? '•' : `${list.next++}.`;
    return cell ? this.put(`${marker} `) : { item: { marker } };
  }

  private enterTable(): Partial<Context> {
    const rows: HtmlCell[][] = [];
    this.add({ type: 'table', rows });
    return { rows };
  }

  private enterCell(isHeader: boolean, { colspan, rowspan }: Attributes): Partial<Context> | undefined {
    const { rows } = this.context;
    if (!rows) return undefined;
    const cell = { isHeader, spans: [], columns: toCount(colspan), rows: toCount(rowspan) };
    if (!rows.length) rows.push([]);
    rows.at(-1)!.push(cell);
    this.lastLetter = '';
    this.pieces += cell.columns * cell.rows;
    return { cell };
  }

  private addPicture(attributes: Attributes): undefined {
    const uri = attributes.src?.trim();
    if (!isPictureAddress(uri) || isDot(attributes)) return;
    this.endLine();
    this.add({ type: 'picture', uri, label: attributes.alt?.trim(), ratio: toRatio(attributes) });
  }

  private write(text: string): void {
    const { isHidden, isPreformatted } = this.context;
    if (isHidden) return;
    if (isPreformatted) this.put(text);
    else {
      const plain = text.replace(/[ \t\r\n\f]+/g, ' ');
      this.put(' \n'.includes(this.lastLetter) ? plain.replace(/^ /, '') : plain);
    }
  }

  /** Where text goes at present. */
  private get spans(): HtmlSpan[] {
    return this.context.cell?.spans ?? this.line;
  }

  private put(text: string): undefined {
    if (!text) return;
    const { marks } = this.context;
    const { spans } = this;
    const room = MOST_LETTERS - this.letters;
    if (text.length > room) this.cut();
    if (spans.at(-1)?.marks !== marks) {
      spans.push({ text: '', marks });
      this.pieces++;
    }
    spans.at(-1)!.text += text.slice(0, room);
    this.letters += text.length;
    this.lastLetter = text.at(-1)!;
  }

  private cut(): void {
    this.isCut = true;
    this.parser.pause();
  }

  private endLine(): void {
    const { cell, look } = this.context;
    if (cell) {
      if (cell.spans.length && this.lastLetter !== '\n') this.put('\n');
      return;
    }
    const spans = trim(this.line);
    this.lastLetter = '';
    this.line = [];
    if (spans.length) this.add({ type: 'text', look, spans });
  }

  private add(content: HtmlContent): undefined {
    const { depth, isQuoted, item } = this.context;
    this.blocks.push({ ...content, depth, isQuoted, marker: item?.marker });
    if (item) item.marker = undefined;
    this.pieces++;
  }
}

/** Reads HTML from outside. The result holds texts, and addresses of links and pictures that are safe; nothing else. */
export const readHtml = (html: string): HtmlBlock[] => new HtmlReader().read(html);
