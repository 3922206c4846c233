import { type ISeriesApi, LineSeries } from 'lightweight-charts';
import type { Layer } from '../Layer';
import type { ChartIndicatorType } from '../messages/ChartIndicatorSetting';
import type { Indicator } from './Indicator';
import { IndicatorPane } from './IndicatorPane';
import { IndicatorValues } from './IndicatorValues';
import { indicatorDefinitions } from './indicatorDefinitions';
import { type IndicatorSettings, readIndicatorSettings } from './readIndicatorSettings';

const TYPES = Object.keys(indicatorDefinitions) as ChartIndicatorType[];

/** The share of the panes' height that each panel takes, by their number. The candles keep half of the chart. */
const PANEL_SHARES = [0, 0.25, 0.2, 0.15, 0.11];

const REPORT_AFTER_MS = 2000;

const needsPanel = ({ settings }: Indicator) => settings.place === 'panel';

/** Draws the indicators that are switched on, and tells the app what can be set. */
export const indicatorsLayer: Layer = (context) => {
  const { chart } = context;
  const pricePane = new IndicatorPane(context, { holdsPrices: true });
  context.series.attachPrimitive(pricePane);
  const panels: { pane: IndicatorPane; series: ISeriesApi<'Line'> }[] = [];
  let indicators: Indicator[] = [];
  let isReported = false;

  const compute = (type: ChartIndicatorType, { inputs }: IndicatorSettings) =>
    new IndicatorValues(type, inputs).catchUp(context.bars);

  const arrange = () => {
    const inPanels = indicators.filter(needsPanel);
    pricePane.indicators = indicators.filter((indicator) => !needsPanel(indicator));
    if (panels.length !== inPanels.length) {
      for (const { series } of panels.splice(inPanels.length)) chart.removeSeries(series);
      while (panels.length < inPanels.length) {
        // Only the primitive of a series may draw on the axis. The series stays empty.
        const series = chart.addSeries(LineSeries, {}, panels.length + 1);
        const pane = new IndicatorPane(context, { holdsPrices: false });
        series.attachPrimitive(pane);
        panels.push({ pane, series });
      }
      const share = PANEL_SHARES[panels.length]!;
      for (const [index, pane] of chart.panes().entries()) {
        pane.setStretchFactor(index === 0 ? 1 - share * panels.length : share);
      }
    }
    for (const [index, { pane }] of panels.entries()) pane.indicators = [inPanels[index]!];
    context.redraw();
  };

  /** All six, because the user may open the settings of one that was never switched on. */
  const report = () => {
    if (isReported) return;
    isReported = true;
    for (const type of TYPES) {
      context.send({ indicatorLoaded: { indicator: { type, settings: indicatorDefinitions[type] } } });
    }
  };

  context.on('bars', () => {
    for (const indicator of indicators) indicator.values = compute(indicator.type, indicator.settings);
  });
  context.on('liveBar', () => {
    for (const { values } of indicators) values.catchUp(context.bars);
  });

  return {
    // The reports wait until the first candles are drawn, and without candles no indicators come.
    chartTheme() {
      if (!isReported) setTimeout(report, REPORT_AFTER_MS);
    },
    // The app sends the record again with each report, theme and page of bars, mostly with the same inputs.
    indicators(sent) {
      indicators = TYPES.filter((type) => sent[type]?.enabled).map((type) => {
        const settings = readIndicatorSettings(type, sent[type].custom);
        const before = indicators.find((indicator) => indicator.type === type);
        const isSame = before && JSON.stringify(before.settings.inputs) === JSON.stringify(settings.inputs);
        return { type, settings, values: isSame ? before.values : compute(type, settings) };
      });
      arrange();
      if (!isReported) requestAnimationFrame(() => setTimeout(report));
    },
  };
};
