/*
 * Checks in both themes that the Bollinger Bands, the moving average and the candles have no
 * colour in common.
 */
import { expect, test } from 'vitest';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { toChartTheme } from '../toChartTheme';
import { getIndicatorsTheme } from './getIndicatorsTheme';

test.each([lightTheme, darkTheme])(
  'lines among the candles are told apart, also from the candles',
  (theme) => {
    const { study } = getIndicatorsTheme(theme);
    const { upColor, downColor, evenColor } = toChartTheme(theme);
    // The `Set` merges equal colours within one indicator, since the three bands share one and
    // would otherwise count as a clash.
    const [bands, average] = [study['Bollinger Bands'], study.ma].map((outputs) => [
      ...new Set(Object.values(outputs)),
    ]);
    const colors = [...bands!, ...average!, upColor, downColor, evenColor];
    expect(new Set(colors).size).toBe(colors.length);
  },
);
