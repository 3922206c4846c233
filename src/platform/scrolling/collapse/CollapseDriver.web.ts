import { createContext } from 'react';
import {
  type CollapseSizes,
  type FadingPart,
  getAlertHeight,
  getHeaderTravel,
  getLeastContentHeight,
  getOpacity,
  getSnapOffset,
} from './collapseRules';
import { watchScrollRest } from './watchScrollRest.web';

type Part = FadingPart | 'header' | 'filler' | 'alert' | 'alertWindow';

const FADING_PARTS = ['card', 'title', 'summary'] as const;

const getHeight = (element?: Element) => element?.getBoundingClientRect().height ?? 0;

/** Writes the collapse straight into the elements of a list, so that scrolling draws no component again. */
export class CollapseDriver {
  private readonly parts: { [Name in Part]?: HTMLElement } = {};
  private readonly observer = new ResizeObserver(() => this.measureSoon());
  private scroller: HTMLElement | undefined;
  private sizes: CollapseSizes = { list: 0, content: 0, header: 0, card: 0, alert: 0, alertShrinks: false };
  /** Outlives the scrolling element, which is gone while the screen is covered. */
  private offset = 0;
  private isShort = false;
  private frame = 0;

  /** The function returned takes the part out again. */
  add(name: Part, element: HTMLElement): () => void {
    this.parts[name] = element;
    this.observer.observe(element);
    this.draw();
    return () => {
      if (this.parts[name] === element) delete this.parts[name];
      this.observer.unobserve(element);
      this.measureSoon();
    };
  }

  /** The function returned stops following. */
  follow(scroller: HTMLElement): () => void {
    const content = scroller.firstElementChild!;
    this.scroller = scroller;
    // Or the browser would make up for the shrinking alert, and scroll back.
    scroller.style.overflowAnchor = 'none';
    this.observer.observe(scroller);
    this.observer.observe(content);
    scroller.addEventListener('scroll', this.onScroll, { passive: true });
    scroller.addEventListener('focusin', this.uncoverFocus);
    const stopWatching = watchScrollRest(scroller, (step) => {
      const target = getSnapOffset(this.offset, this.sizes, step);
      if (target !== undefined) this.scrollTo(target, true);
    });
    return () => {
      stopWatching();
      scroller.removeEventListener('scroll', this.onScroll);
      scroller.removeEventListener('focusin', this.uncoverFocus);
      this.observer.unobserve(scroller);
      this.observer.unobserve(content);
      this.scroller = undefined;
    };
  }

  setIsShort(isShort: boolean): void {
    this.isShort = isShort;
    this.measureSoon();
  }

  scrollTo(offset: number, animated: boolean): void {
    const { scroller } = this;
    if (!scroller?.clientHeight) {
      this.offset = offset;
      return;
    }
    const glides = animated && !matchMedia('(prefers-reduced-motion: reduce)').matches;
    // The element's own `scrollTo` has been replaced by that of a scroll view.
    scroller.scroll({ top: offset, behavior: glides ? 'smooth' : 'instant' });
  }

  /** Brings a list that was drawn anew to where the last one stood. */
  readonly restore = (): void => {
    this.measure();
    this.scrollTo(this.offset, false);
    this.onScroll();
  };

  private readonly onScroll = (): void => {
    // The last report may come when the list is covered, and has no size or place.
    if (!this.scroller?.clientHeight) return;
    this.offset = this.scroller.scrollTop;
    this.draw();
  };

  /** To a browser a row beneath the header is in sight. */
  private readonly uncoverFocus = ({ target }: FocusEvent): void => {
    const { header } = this.parts;
    const element = target as HTMLElement;
    if (!header || element === this.scroller || header.contains(element)) return;
    if (!element.matches(':focus-visible')) return;
    const covered = header.getBoundingClientRect().bottom - element.getBoundingClientRect().top;
    if (covered > 0) this.scrollTo(this.scroller!.scrollTop - covered, false);
  };

  /** Not at once: a browser reports an error when an observer of sizes changes one. */
  private measureSoon(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.measure());
  }

  private measure(): void {
    const { scroller } = this;
    const { header, filler, card, alert, alertWindow } = this.parts;
    if (!scroller?.clientHeight || !header) return;
    const content = scroller.firstElementChild as HTMLElement;
    const hidden = alertWindow ? getHeight(alert) - getHeight(alertWindow) : 0;
    const sizes = {
      list: scroller.clientHeight,
      content: Math.round(getHeight(content) - getHeight(filler) + hidden),
      header: getHeight(header) + hidden,
      card: getHeight(card),
      alert: getHeight(alert),
      alertShrinks: alertWindow !== undefined,
    };
    this.sizes = sizes;
    // A least height, unlike a filler of fixed height, also holds in the moment in which a row goes.
    const least = getLeastContentHeight(sizes, this.isShort);
    content.style.minHeight = `${least && least - (alertWindow ? sizes.alert : 0)}px`;
    header.parentElement!.style.top = `${-getHeaderTravel(sizes)}px`;
    this.draw();
  }

  private draw(): void {
    const { offset, parts } = this;
    const { card, alert } = this.sizes;
    for (const name of FADING_PARTS) {
      const element = parts[name];
      if (!element) continue;
      const opacity = getOpacity(name, offset, card);
      element.style.opacity = String(opacity);
      this.show(element, opacity > 0);
    }
    if (parts.alertWindow) {
      const height = getAlertHeight(offset, card, alert);
      parts.alertWindow.style.height = offset > 0 ? `${height}px` : '';
      this.show(parts.alertWindow, offset <= 0 || height > 0);
    }
  }

  /** What is hidden takes neither presses nor the focus. The list takes that over, so that keys go on scrolling. */
  private show(element: HTMLElement, isShown: boolean): void {
    if (!isShown && element.contains(document.activeElement)) this.scroller?.focus({ preventScroll: true });
    element.style.visibility = isShown ? '' : 'hidden';
  }
}

export const CollapseDriverContext = createContext<CollapseDriver | undefined>(undefined);
