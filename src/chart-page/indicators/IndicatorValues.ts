import type { Bar } from '../bars/Bar';
import type { ChartIndicatorType } from '../messages/ChartIndicatorSetting';
import { type Calculator, createCalculator } from './createCalculator';
import type { IndicatorInputs } from './readIndicatorSettings';

/** An indicator's figures for a list of bars that changes only at its end. */
export class IndicatorValues {
  /** One list for each line, by the index of the bar. NaN where there are too few bars before it. */
  readonly columns: number[][] = [];

  private readonly calculate: Calculator;
  private count = 0;

  constructor(type: ChartIndicatorType, inputs: IndicatorInputs) {
    this.calculate = createCalculator(type, inputs);
  }

  /** Takes the last bar that it knew again, and then those that follow it. */
  catchUp(bars: readonly Bar[]): this {
    for (let index = Math.max(0, this.count - 1); index < bars.length; index++) {
      this.calculate(bars[index]!, index < this.count).forEach((value, column) => {
        this.columns[column] ??= [];
        this.columns[column][index] = value;
      });
    }
    this.count = bars.length;
    return this;
  }
}
