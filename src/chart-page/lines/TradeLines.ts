import type { AxisLabel } from '../axes/axisLabelsLayer';
import type { ChartContext } from '../ChartContext';
import { addControlsRoot } from '../controls/addControlsRoot';
import { addElement, moveTo, setColors, setText } from '../controls/elements';
import type { Pane } from '../controls/Pane';
import { withAlpha } from '../withAlpha';
import { groupLines } from './groupLines';
import type { TradeLine } from './listTradeLines';
import { type Brush, strokeLeader, strokeLevel, TAG_INSET } from './strokeLevel';
import type { Tag } from './Tag';

const ROW_HEIGHT = 22;
/** Tags take at most this share of the pane's height. */
const MOST_COVERED = 0.6;
const TICK_WIDTH = 6;
/** In the full colour a trade's label on the axis would pass for the bid's. */
const LABEL_ALPHA = 0.25;

const DASHES = { position: [], order: [6, 3], stopLoss: [2, 3], takeProfit: [2, 3] };

const STYLES = `
.trade-tag {
  display: flex; flex-wrap: wrap; height: 20px; margin: -10px 0 0 ${TAG_INSET}px; overflow: hidden; line-height: 18px;
  border: 1px solid; border-radius: 4px; background: var(--ground);
}
.trade-tag > span { padding: 0 5px; unicode-bidi: plaintext; }
.trade-tag > span + span { border-left: 1px solid var(--border); }
`;

type Cell = { text: string; color: string; background?: string };

/** The lines of the user's positions and orders. However many there are, only a handful of tags exists. */
export class TradeLines {
  lines: readonly TradeLine[] = [];

  private readonly context: ChartContext;
  private readonly pane: Pane;
  private readonly root: HTMLElement;
  private readonly elements: HTMLElement[] = [];

  constructor(context: ChartContext, pane: Pane) {
    this.context = context;
    this.pane = pane;
    this.root = addControlsRoot(context, STYLES);
  }

  /** `taken` is the height that other tags need. */
  listAxisLabels(taken: number): AxisLabel[] {
    const textColor = this.context.theme.textPrimaryColor;
    return this.groupsInView(taken).flatMap(([line, other]) =>
      line && !other
        ? [{ kind: 'line', price: line.price, color: withAlpha(this.colorOf(line), LABEL_ALPHA), textColor }]
        : [],
    );
  }

  listTags(taken: number): Tag[] {
    const groups = this.groupsInView(taken);
    for (const unused of this.elements.splice(groups.length)) unused.remove();
    return groups.map((group, index) => {
      const y = this.pane.yOf((group[0]!.price + group.at(-1)!.price) / 2);
      return {
        y,
        height: ROW_HEIGHT,
        draw: (brush, tagY) => {
          const color = group.length === 1 ? this.colorOf(group[0]!) : this.context.theme.borderColor;
          strokeLeader(brush, color, y, tagY);
          this.strokeGroup(brush, group);
          this.showTag(index, tagY, color, group.length === 1 ? this.describe(group[0]!) : this.count(group));
        },
      };
    });
  }

  private groupsInView(taken: number): TradeLine[][] {
    if (this.lines.length === 0 || !this.pane.hasScale) return [];
    const { height } = this.pane;
    const [top, bottom] = [this.pane.priceAt(0), this.pane.priceAt(height)];
    const inView = this.lines.filter(({ price }) => price <= top && price >= bottom);
    const most = Math.floor((height * MOST_COVERED - taken) / ROW_HEIGHT);
    return groupLines(inView, most, ((top - bottom) * ROW_HEIGHT) / height);
  }

  /** A crowd would paint over the bars, so each of it gets a tick at the axis and only its bounds a faint line. */
  private strokeGroup(brush: Brush, group: readonly TradeLine[]): void {
    const { pane } = this;
    const { width } = pane;
    const [first, last] = [group[0]!, group.at(-1)!];
    for (const line of new Set([first, last])) {
      const look = { color: this.colorOf(line), dashes: DASHES[line.kind], alpha: first === last ? 1 : 0.4 };
      strokeLevel(brush, look, pane.yOf(line.price), 0, width);
    }
    if (first === last) return;

    const { canvas, ratio } = brush;
    const top = pane.yOf(first.price);
    const pointsPerPrice = (pane.yOf(last.price) - top) / (first.price - last.price) || 0;
    let lastY: number | undefined;
    canvas.globalAlpha = 1;
    for (const line of group) {
      const y = Math.round(top + (first.price - line.price) * pointsPerPrice);
      if (y === lastY) continue;
      lastY = y;
      canvas.fillStyle = this.colorOf(line);
      canvas.fillRect((width - TICK_WIDTH) * ratio, y * ratio, TICK_WIDTH * ratio, ratio);
    }
  }

  private showTag(index: number, y: number, borderColor: string, cells: readonly Cell[]): void {
    this.elements[index] ??= addElement(this.root, 'div', 'placed trade-tag');
    const element = this.elements[index];
    element.style.borderColor = borderColor;
    // What has no room beside the axis is left out whole, for a figure that is cut short reads as another.
    element.style.maxWidth = `${this.pane.width - TAG_INSET}px`;
    moveTo(element, 0, y);
    while (element.children.length > cells.length) element.lastChild!.remove();
    cells.forEach(({ text, color, background = '' }, at) => {
      const cell = (element.children[at] as HTMLElement | undefined) ?? addElement(element, 'span', '');
      setText(cell, text);
      setColors(cell, background, color);
    });
  }

  private describe(line: TradeLine): Cell[] {
    const { theme } = this.context;
    const text = `${this.titleOf(line)} ${line.trade.lots} ${this.context.words.lots}`;
    const color = this.colorOf(line);
    const title =
      line.kind === 'position'
        ? { text, color: theme.textInversePrimaryColor, background: color }
        : { text, color };
    if (!line.money) return [title];
    const signColor = /[-−]/.test(line.money) ? theme.downColor : theme.upColor;
    // An amount that is not known or hidden is neither a gain nor a loss.
    return [title, { text: line.money, color: /\d/.test(line.money) ? signColor : theme.textPrimaryColor }];
  }

  /** Money arrives as text and cannot be added up, so a shared tag says how many there are of each sort. */
  private count(group: readonly TradeLine[]): Cell[] {
    const sorts = new Map<string, { count: number; color: string }>();
    for (const line of group) {
      const title = this.titleOf(line);
      const sort = sorts.get(title) ?? { count: 0, color: this.colorOf(line) };
      sort.count += 1;
      sorts.set(title, sort);
    }
    return [...sorts]
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([title, { count, color }]) => ({ text: count > 1 ? `${title} ×${count}` : title, color }));
  }

  private titleOf({ kind, trade }: TradeLine): string {
    const { words } = this.context;
    if (kind === 'stopLoss' || kind === 'takeProfit') return words[kind];
    const side = trade.side === 'Buy' ? words.buy : words.sell;
    return 'type' in trade ? `${side} ${trade.type === 'Stop' ? words.stop : words.limit}` : side;
  }

  private colorOf({ kind, trade }: TradeLine): string {
    const isUp = kind === 'takeProfit' || (kind !== 'stopLoss' && trade.side === 'Buy');
    return isUp ? this.context.theme.upColor : this.context.theme.downColor;
  }
}
