/*
 * Turns theme, separators, digits and language into options of the chart. Handlers first store the
 * new value in `context` or `formats`, then call `apply`, which reads everything from there and
 * emits `appearance` for the other layers. It also runs once during setup, so the chart has its
 * looks before any message.
 */
import { FONT_FAMILY } from './createElements';
import type { Layer } from './Layer';
import { startingTheme } from './startingTheme';
import { startingWords } from './startingWords';
import { withAlpha } from './withAlpha';

const AXIS_TEXT_ALPHA = 0.68;

/** Colours, digits, separators, words and language. */
export const appearanceLayer: Layer = (context) => {
  const { chart, series, formats } = context;

  const apply = () => {
    const { backgroundColor, axisColor, gridColor, borderColor } = context.theme;
    document.body.style.background = backgroundColor;
    chart.applyOptions({
      layout: {
        background: { color: backgroundColor },
        textColor: withAlpha(axisColor, AXIS_TEXT_ALPHA),
        panes: { separatorColor: borderColor },
      },
      grid: { vertLines: { color: gridColor }, horzLines: { color: gridColor } },
      // This also makes the library forget the time labels that it has formatted.
      localization: { locale: formats.language },
    });
    // Five digits give a `minMove` of 0.00001 and a `base` of 100000. Options are merged, so the
    // `tickmarksFormatter` that `axisLabelsLayer` sets stays.
    series.applyOptions({
      priceFormat: {
        type: 'custom',
        formatter: formats.price,
        minMove: 1 / 10 ** formats.digits,
        base: 10 ** formats.digits,
      },
    });
    context.emit('appearance', undefined);
  };

  // The font lies in the page but is read on demand. The library keeps the widths of its texts until it gets another.
  const applyFont = () => chart.applyOptions({ layout: { fontFamily: FONT_FAMILY } });
  document.fonts.load(`1px ${FONT_FAMILY}`).then(applyFont, applyFont);

  const readLanguage = () => {
    formats.setLanguage(location.hash.slice(1) || navigator.language);
    document.documentElement.lang = formats.language;
    apply();
  };
  window.addEventListener('hashchange', readLanguage);
  readLanguage();

  return {
    chartTheme(theme) {
      // Merged with the starting theme, not the current one: a colour absent from the message goes
      // back to its starting value.
      context.theme = { ...startingTheme, ...theme };
      apply();
      context.send({ themeLoaded: true });
    },
    separatorConfig(separators) {
      formats.setSeparators(separators);
      apply();
    },
    // No chart option holds words, so a redraw is enough.
    strings(strings) {
      context.words = { ...startingWords, ...strings };
      context.redraw();
    },
    initialBars(_, { decimalPlaces, periodicity }) {
      formats.setDigits(decimalPlaces);
      formats.isIntraday = (periodicity?.timeUnit ?? 'minute') === 'minute';
      apply();
    },
  };
};
