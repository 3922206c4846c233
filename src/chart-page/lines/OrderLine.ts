/*
 * Draws one price line on the canvas and keeps its tag as page elements, by which the line is
 * dragged, moved by key or removed. Prices come in through `state` and the appearance through
 * `setLook`. `listTags` then asks for a row, and the draw function that it hands out paints the
 * line and updates the elements once the tag's height on the screen is settled. Drags and keys
 * both write to the state and end in `drop`, which sends a price only if it has changed.
 */
import type { AxisLabel } from '../axes/axisLabelsLayer';
import type { ChartContext } from '../ChartContext';
import { clamp } from '../clamp';
import { TOUCH_SIZE } from '../controls/addControlsRoot';
import {
  addButton,
  addElement,
  addIcon,
  moveTo,
  setAttributes,
  setColors,
  setShown,
  setText,
} from '../controls/elements';
import { type Drag, followDrags } from '../controls/followDrags';
import type { Pane } from '../controls/Pane';
import type { ChartLineName } from '../messages/MessageFromPage';
import type { ChartLineTag } from '../messages/priceLines';
import { OrderLineState } from './OrderLineState';
import { type Brush, strokeLeader, strokeLevel, TAG_INSET } from './strokeLevel';
import type { Tag } from './Tag';

/**
 * The negative top margins centre the level and the tag on the y that they are moved to, so they
 * must stay at half the height of each.
 */
export const ORDER_LINE_STYLES = `
.order-level { height: 25px; margin-top: -12px; }
.order-tag { z-index: 1; display: flex; margin: -${TOUCH_SIZE / 2}px 0 0 ${TAG_INSET}px; }
.order-tag .face { height: 26px; border-radius: 6px; box-shadow: 0 0 0 1px var(--ground); }
.order-tag > button > .face { width: 38px; margin-left: 6px; }
.order-handle > .face { align-items: stretch; line-height: 26px; }
.order-title { border-radius: 6px; display: flex; flex: none; align-items: center; gap: 4px; padding: 0 7px; }
.order-title > svg { margin: 0 -1px 0 -2px; }
.order-price { margin-left: 2px; }
.order-money { display: flex; padding: 0 7px 0 4px; }
.order-money > bdi { padding-left: 3px; }
.order-tag > .order-bin > .face { border: 1px solid var(--border); }
.order-handle[aria-readonly='true'] { pointer-events: none; }
`;

export type OrderLineLook = {
  color: string;
  tag: ChartLineTag;
  money?: ChartLineTag;
  /** How the money's title begins. */
  moneyWords?: string;
  binColor: string;
  /** Set while the app finds fault with the price. */
  errorColor?: string;
  canMove: boolean;
  canRemove: boolean;
};

type Options = {
  name: ChartLineName;
  onBin(): void;
  /** Where the tag waits while the line has no price. */
  getWaitingY(): number;
};

/** One line of the order that is being edited, with the tag by which it is dragged. */
export class OrderLine {
  /**
   * Public because the owner feeds the app's prices into it, while this class adds the drags.
   */
  readonly state = new OrderLineState();

  private readonly context: ChartContext;
  private readonly pane: Pane;
  private readonly options: Options;
  private readonly view: ReturnType<typeof createView>;
  private readonly cancelDrag: () => void;
  private look: OrderLineLook | undefined;
  /**
   * Where the tag was last drawn, which can differ from the line's own y. A drag or a key starts
   * from here when the line has no y of its own in view.
   */
  private tagY = 0;
  /**
   * What the tag held when it was last measured.
   */
  private fittedContents = '';

  constructor(context: ChartContext, pane: Pane, parent: HTMLElement, options: Options) {
    this.context = context;
    this.pane = pane;
    this.options = options;
    this.view = createView(parent, options);
    const { handle, level } = this.view;
    // The whole level can be dragged as well as the handle, and both share one drag.
    this.cancelDrag = followDrags(context, [handle, level], 'vertical', () => this.startDrag());
    handle.addEventListener('keydown', (event) => this.onKey(event));
  }

  get isShown(): boolean {
    return this.look !== undefined;
  }

  /** The price that the line is drawn at, if it is. */
  get price(): number | undefined {
    return this.look && this.state.price;
  }

  /**
   * A price beyond the pane gets no label on the axis. The tag shows an icon for that edge
   * instead.
   */
  get axisLabel(): AxisLabel | undefined {
    const { look, price } = this;
    if (!look || !price || !this.pane.hasScale || this.pane.edgeOf(price)) return undefined;
    return { kind: 'line', price, ...this.colorsOf(look) };
  }

  /** Without a look the line is gone. */
  setLook(look: OrderLineLook | undefined): void {
    this.look = look;
    // A line that disappears or becomes fixed must not go on following a pointer that still holds
    // it.
    if (!look?.canMove) this.cancelDrag();
    // Only hiding happens here. A line with a look is shown by its next draw, when its place is
    // known.
    if (!look) setShown(this.view.root, false);
  }

  /** Adds a button to the tag, before its bin. */
  addButton(onPress: () => void) {
    const added = addButton(this.view.tag, '', onPress);
    this.view.bin.button.before(added.button);
    return added;
  }

  focus(): void {
    this.view.handle.focus({ preventScroll: true });
  }

  /**
   * The row is asked for at the line's y, but the tag may be given another, so `draw` gets both:
   * `y` for the line and `tagY` for the tag.
   */
  listTags(): Tag[] {
    const { look, price } = this;
    if (!look) return [];
    const y = price ? this.pane.yOf(price) : this.options.getWaitingY();
    return [{ y, height: TOUCH_SIZE, draw: (brush, tagY) => this.draw(brush, look, y, tagY) }];
  }

  private colorsOf({ tag, errorColor }: OrderLineLook) {
    // An error recolours the tag and its axis label alike, since both take their colours from
    // here.
    return errorColor ? { color: errorColor, textColor: this.context.theme.whiteColor } : tag;
  }

  private draw(brush: Brush, look: OrderLineLook, y: number, tagY: number): void {
    const { view, pane, price, context } = this;
    const { formats, theme } = context;
    const edge = price ? pane.edgeOf(price) : undefined;
    const isInView = price !== undefined && !edge;
    if (isInView) {
      const color = look.errorColor ?? look.color;
      strokeLevel(brush, { color, dashes: look.errorColor ? [6, 3] : [] }, y, 0, pane.width);
      strokeLeader(brush, color, y, tagY);
    }

    this.tagY = tagY;
    setShown(view.root, true);
    // Out of view there is no line to grab, so only the tag's handle can be dragged then.
    setShown(view.level, isInView && look.canMove);
    view.level.style.width = `${pane.width}px`;
    moveTo(view.level, 0, clamp(y, 0, pane.height));
    view.tag.style.width = `${pane.width - TAG_INSET}px`;
    moveTo(view.tag, 0, tagY);

    const { color, textColor } = this.colorsOf(look);
    const shownPrice = price ? formats.price(price) : '-';
    setColors(view.title, color, textColor);
    view.showIcon(edge ?? (look.canMove ? 'grip' : undefined));
    view.showWarning(look.errorColor ? 'warning' : undefined);
    setText(view.name, look.tag.title);
    setText(view.price, shownPrice);

    // After a drag the app's figure still belongs to the old price, so it stays hidden until the
    // state has received an answer.
    const money = price && this.state.isMoneyCurrent ? look.money : undefined;
    setShown(view.money, money !== undefined);
    if (money) {
      // The leading words get an element of their own so that `fit` can drop them and keep the
      // amount. If the title begins otherwise, all of it counts as the amount and nothing is cut
      // from it.
      const words = look.moneyWords && money.title.startsWith(look.moneyWords) ? look.moneyWords : '';
      setText(view.moneyWords, words);
      setText(view.amount, money.title.slice(words.length).trim());
    }
    setColors(view.face, money?.color ?? '', money?.textColor ?? '');
    // The maximum is twice the price, which keeps the slider's value in the middle of its range: a
    // price of 1.2 gives 2.4. Without a price the value is 0 and the maximum 2.
    setAttributes(view.handle, {
      'aria-label': look.tag.title,
      'aria-valuenow': price ?? 0,
      'aria-valuemax': (price ?? 1) * 2,
      'aria-valuetext': money ? `${shownPrice}, ${money.title}` : shownPrice,
      'aria-invalid': look.errorColor !== undefined,
      'aria-readonly': !look.canMove,
    });

    setShown(view.bin.button, look.canRemove);
    setColors(view.bin.face, look.binColor, theme.iconPrimaryColor);
    setAttributes(view.bin.button, {
      'aria-label': `${context.words.remove}: ${look.tag.title}`,
    });
    this.fit();
  }

  /**
   * What would reach over the axis goes: first the words beside the amount, then the price, which the axis shows, too.
   * To measure takes a layout, so only a change does.
   */
  private fit(): void {
    // The key covers the texts, the number of visible buttons and the width. Anything else that
    // changes the tag's width has to be added to it, or the tag is not measured again.
    const { tag, moneyWords, price } = this.view;
    const buttons = tag.querySelectorAll('button:not([hidden])').length;
    const contents = [tag.textContent, buttons, tag.style.width].join();
    if (contents === this.fittedContents) return;
    this.fittedContents = contents;
    // Both parts must be back before measuring, or a part hidden earlier would never return when
    // there is room again.
    for (const part of [moneyWords, price]) setShown(part, true);
    // The order matters: the second measurement is taken with the words already hidden if they did
    // not fit, so the price goes only if that was not enough.
    for (const part of [moneyWords, price]) setShown(part, tag.scrollWidth <= tag.clientWidth);
  }

  private startDrag(): Drag {
    const { context, pane, state, price } = this;
    // A line that is not in view comes to where its tag is.
    const startY = price && !pane.edgeOf(price) ? pane.yOf(price) : this.tagY;
    context.send({ draggedLine: this.options.name });
    return {
      move: (_, dy) => {
        // `startY` stays fixed during the drag, so `dy` counts from where the drag began and not
        // from the last move.
        state.drag(pane.priceAt(startY + dy));
        context.redraw();
      },
      drop: () => {
        // The new price is sent before the message that the drag is over.
        this.drop();
        context.send({ draggedLine: '' });
      },
      cancel: () => {
        state.cancelDrag();
        context.redraw();
        context.send({ draggedLine: '' });
      },
    };
  }

  private onKey(event: KeyboardEvent): void {
    if (!this.look?.canMove || this.context.isViewHeld) return;
    // Without a price the step starts from where the tag is waiting. A key that gives no price is
    // left to the browser.
    const price = this.pane.priceAfterKey(this.price ?? this.pane.priceAt(this.tagY), event);
    if (!price) return;
    event.preventDefault();
    // A key press is a drag that is dropped at once, so it reports its price and hides the old
    // money figure in the same way.
    this.state.drag(price);
    this.drop();
  }

  private drop(): void {
    // Undefined when the line was dropped where it had been resting. Nothing is sent then, but the
    // redraw is still needed.
    const price = this.state.drop();
    if (price) this.context.send({ priceLineMoved: { [this.options.name]: price } });
    this.context.redraw();
  }
}

/**
 * The calls in the returned object run from top to bottom, so reordering its properties changes
 * the order in which the parts are added to the title and the money.
 */
const createView = (parent: HTMLElement, { name, onBin }: Options) => {
  const root = addElement(parent, 'div', '');
  root.dataset.line = name;
  setShown(root, false);
  const level = addElement(root, 'div', 'placed order-level');
  const tag = addElement(root, 'div', 'placed order-tag');
  const handle = addElement(tag, 'div', 'control order-handle');
  setAttributes(handle, { role: 'slider', tabindex: 0, 'aria-orientation': 'vertical' });
  const face = addElement(handle, 'span', 'face');
  const title = addElement(face, 'span', 'order-title');
  const money = addElement(face, 'span', 'order-money');
  const bin = addButton(tag, 'order-bin', onBin);
  addIcon(bin.face, 'bin');
  return {
    root,
    level,
    tag,
    handle,
    face,
    title,
    bin,
    showIcon: addIcon(title),
    name: addElement(title, 'bdi', ''),
    price: addElement(title, 'span', 'order-price'),
    showWarning: addIcon(title),
    money,
    moneyWords: addElement(money, 'bdi', ''),
    amount: addElement(money, 'bdi', ''),
  };
};
