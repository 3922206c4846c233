/*
 * Presents the switch slider at full width, at its own or a given width, disabled, with one or
 * three segments, and with custom styles. A hook builds the tab sets from the theme's colours, and
 * the page passes them to the sliders. Every slider reports to the same handler, which appends the
 * index to one shared list, and the end of that list is printed below the first group.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { ICONS } from '#/ui-kit/components/icons/iconList';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { Sample, Section } from '../Sections';

const PAGE_PADDING = 32;

/**
 * Must be called as a hook, because it reads the theme. It builds new arrays on each call, and
 * since every report re-renders the page, the sliders receive new `tabs` arrays after each
 * selection even though the contents are equal.
 */
const useTabs = () => {
  const { surface, text } = useUIKitTheme().colors;
  const neutral = {
    colorActive: surface.primary,
    colorTitleActive: text.primary,
    colorTitleInactive: text.secondary,
  };
  // Leaves out `colorActive` on purpose of the two entries that use it: each adds its own,
  // negative for 'sell' and positive for 'buy', while the title colours are shared.
  const side = { colorTitleActive: text.fixed.inverse.primary, colorTitleInactive: text.secondary };
  // Each entry spreads the shared colours first and then adds its own fields, which would win over
  // a shared one of the same name. The counts cover zero, one, two and three digits: 0, 3, 12, 99
  // and 120.
  return {
    sides: [
      { ...side, title: 'sell', testId: 'sell', colorActive: surface.negative.default },
      { ...side, title: 'buy', testId: 'buy', colorActive: surface.positive.default },
    ],
    trades: [
      { ...neutral, title: 'positions', count: 12 },
      { ...neutral, title: 'orders', count: 0 },
    ],
    alerts: [
      { ...neutral, title: 'pending', count: 99 },
      { ...neutral, title: 'triggered', count: 120 },
    ],
    lists: [
      { ...neutral, testId: 'list', accessibilityLabel: 'List', Icon: ICONS.Grid },
      { ...neutral, testId: 'consolidated', accessibilityLabel: 'Consolidated', Icon: ICONS.Layers },
    ],
    trends: [
      { ...neutral, title: 'down', Icon: ICONS.TrendDown, colorIcon: text.negative.default },
      { ...neutral, title: 'up', Icon: ICONS.TrendUp, colorIcon: text.positive.default },
    ],
    periods: ['day', 'week', 'month'].map((title) => ({ ...neutral, title })),
    long: ['Benachrichtigungen', 'Auftragsverwaltung'].map((title) => ({ ...neutral, title, count: 3 })),
  };
};

/**
 * Each slider is given only an `initialValue`, an index into its `tabs`, and the page never hands
 * a selection back. With three periods, 2 starts on 'month'; a shorter set needs a smaller index.
 */
export const SwitchSliderPage = () => {
  const { sides, trades, alerts, lists, trends, periods, long } = useTabs();
  // Grows for as long as the page is mounted, though only the last eight entries are shown: after
  // ten reports the first two are hidden. An empty list joins to an empty string and falls back to
  // "nothing yet", whereas a single report of index 0 joins to "0", which is truthy and is shown.
  const [reports, setReports] = useState<number[]>([]);
  // Appends through the updater so that reports arriving before the next render are all kept. The
  // list holds bare indices, so it does not tell which slider sent them.
  const report = (index: number) => setReports((earlier) => [...earlier, index]);
  // Spread before the other props, so a slider could still override any of these. `as const` keeps
  // `fullScreen` as the literal `true` instead of widening it to `boolean`.
  const wide = { fullScreen: true, extraHorizontalPadding: PAGE_PADDING, onSelect: report } as const;
  return (
    <>
      <Section title="Over the full width">
        <SwitchSliderView {...wide} tabs={sides} initialValue={1} sliderHeight={36} />
        <SwitchSliderView {...wide} tabs={trades} initialValue={0} />
        <SwitchSliderView {...wide} tabs={alerts} initialValue={1} />
        <TextView testID="reports" preset="Body/SM" color="secondary" align="center">
          {`Reported: ${reports.slice(-8).join(', ') || 'nothing yet'}`}
        </TextView>
      </Section>
      <Section title="As wide as it needs to be">
        <View style={{ gap: 12 }}>
          <SwitchSliderView tabs={sides} initialValue={0} onSelect={report} />
          <SwitchSliderView tabs={lists} initialValue={0} sliderWidth={68} onSelect={report} />
          <SwitchSliderView tabs={trends} initialValue={1} sliderWidth={220} onSelect={report} />
        </View>
      </Section>
      <Section title="Disabled">
        <SwitchSliderView {...wide} tabs={sides} initialValue={1} disabled />
        <SwitchSliderView {...wide} tabs={trades} initialValue={0} disabled />
        <SwitchSliderView tabs={lists} initialValue={0} sliderWidth={68} onSelect={report} disabled />
      </Section>
      <Section title="Other counts of segments">
        <Sample name="One">
          <SwitchSliderView {...wide} tabs={trades.slice(0, 1)} initialValue={0} />
        </Sample>
        <Sample name="Three">
          <SwitchSliderView {...wide} tabs={periods} initialValue={2} />
        </Sample>
      </Section>
      <Section title="Long titles, own styles">
        <SwitchSliderView {...wide} tabs={long} initialValue={0} />
        <SwitchSliderView
          {...wide}
          tabs={sides}
          initialValue={0}
          sliderGap={4}
          sliderHeight={44}
          thumbStyle={{ borderWidth: 2, borderColor: '#FFFFFF80' }}
          trackStyle={{ borderRadius: 12 }}
        />
      </Section>
    </>
  );
};
