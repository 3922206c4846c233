import { action, observable } from 'mobx';

/** The size last entered for each instrument, with which its next ticket starts. Kept in memory only. */
export class LotSizeStore {
  private readonly lots = observable.map<string, number>();

  readonly get = (symbol: string): number | undefined => this.lots.get(symbol);

  readonly set = action((symbol: string, lots: number): void => {
    this.lots.set(symbol, lots);
  });

  readonly remove = action((symbol: string): void => {
    this.lots.delete(symbol);
  });

  readonly clear = action((): void => this.lots.clear());
}
