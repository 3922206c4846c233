import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type { TaggedSymbol } from '#/features/news/logic/newsSymbols';

/** Between two chips. */
export const CHIP_GAP = 4;

/** Names a chip by what makes its width: a position adds an icon. */
export const symbolKey = ({ symbolName, hasActivePosition }: TaggedSymbol): string =>
  `${symbolName}:${hasActivePosition}`;

/** How many of an article's instruments have room in one row. One more chip counts the others. */
export class WidgetTaggedSymbolsListViewModel {
  private taggedSymbols: readonly TaggedSymbol[] = [];
  private containerWidth = 0;
  private overflowChipWidth = 0;
  private readonly chipWidths = observable.map<string, number>();

  constructor() {
    makeObservable<this, 'taggedSymbols' | 'containerWidth' | 'overflowChipWidth'>(this, {
      taggedSymbols: observableRef,
      containerWidth: observable,
      overflowChipWidth: observable,
      visibleCount: computed,
      onSymbolsChange: actionBound,
      onContainerLayout: actionBound,
      onChipLayout: actionBound,
      onOverflowChipLayout: actionBound,
    });
  }

  /** Counted from the first. All of them until every width is known, so that they can be measured. */
  get visibleCount(): number {
    const { chipWidths, containerWidth, overflowChipWidth, taggedSymbols } = this;
    const widths = taggedSymbols.flatMap((symbol) => chipWidths.get(symbolKey(symbol)) ?? []);
    if (containerWidth === 0 || widths.length < taggedSymbols.length) return taggedSymbols.length;
    const countIn = (room: number): number => {
      let end = -CHIP_GAP;
      return widths.filter((width) => {
        end += CHIP_GAP + width;
        return end <= room;
      }).length;
    };
    if (countIn(containerWidth) === widths.length) return widths.length;
    return Math.max(1, countIn(containerWidth - CHIP_GAP - overflowChipWidth));
  }

  get hiddenCount(): number {
    return this.taggedSymbols.length - this.visibleCount;
  }

  onSymbolsChange(taggedSymbols: readonly TaggedSymbol[]): void {
    this.taggedSymbols = taggedSymbols;
  }

  onContainerLayout(width: number): void {
    this.containerWidth = width;
  }

  onChipLayout(symbol: TaggedSymbol, width: number): void {
    this.chipWidths.set(symbolKey(symbol), width);
  }

  /** Its label counts what it hides. If a narrower label let one more in, the two could take turns for ever. */
  onOverflowChipLayout(width: number): void {
    this.overflowChipWidth = Math.max(this.overflowChipWidth, width);
  }
}
