/*
 * Shows the tabs component in its underlined and button forms, with badges, long texts, shared
 * width and disabled tabs, and then a scrolling strip with fading edges. The tabs are controlled
 * from outside, so a small wrapper holds the selected value for each sample, and the samples do
 * not influence one another. The option lists are constants that several samples share.
 */
import { type ComponentProps, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { HorizontalEdgeFadeView } from '#/ui-kit/components/tabs/HorizontalEdgeFadeView';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import type { TabsSize } from '#/ui-kit/components/tabs/tabsOptionStyles';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { Sample, Section } from '../Sections';

const INSTRUMENT = [
  { value: 'overview', label: 'Overview' },
  { value: 'information', label: 'Information' },
  { value: 'news', label: 'News' },
];
const HISTORY = [
  { value: 'positions', label: 'Positions' },
  { value: 'orders', label: 'Orders' },
];
/**
 * The first option is disabled, so the sample using this list passes "limit" as its value. Without
 * it, the wrapper would start on the first entry, "market".
 */
const ORDER_TYPES = [
  { value: 'market', label: 'Market', disabled: true },
  { value: 'limit', label: 'Limit / Stop' },
];
/**
 * Badges are strings, which lets "All" stand beside the numbers. The last entry has a badge and
 * hides it through `hideBadge`, unlike an option that never had one.
 */
const FILTERS = [
  { value: 'impact', label: 'Impact', badge: '2' },
  { value: 'countries', label: 'Countries', badge: 'All' },
  { value: 'period', label: 'Period', badge: '1', hideBadge: true },
];
/**
 * Long labels are used both at their natural width and with `fillWidth`, where three of them have
 * to share the available space.
 */
const LONG = [
  { value: 'open', label: 'Offene Positionen' },
  { value: 'pending', label: 'Ausstehende Aufträge' },
  { value: 'closed', label: 'Geschlossene Positionen' },
];
/**
 * The annotation checks each entry against the sizes the component accepts. Each one also becomes
 * the key and the visible name of its sample.
 */
const SIZES: TabsSize[] = ['Small', 'Medium', 'Large'];
const INSTRUMENTS = ['EUR/USD', 'Gold', 'Germany 40', 'US Tech 100', 'Brent Oil', 'Bitcoin', 'Silver'];

type TabsProps = ComponentProps<typeof TabsView>;

/**
 * Takes over `value` and `onValueChange` from the tabs component. The handler is removed from the
 * props, and `value` comes back as an optional starting point, so callers choose where a sample
 * begins but cannot control it afterwards.
 */
const Tabs = ({
  options,
  value,
  ...props
}: Omit<TabsProps, 'value' | 'onValueChange'> & { value?: string }) => {
  // `value` is read on the first render only; passing a different one later does not move the
  // selection. Without it the first option is taken, so `options` must not be empty then: the `!`
  // merely satisfies the compiler, and reading `.value` of a missing entry would throw. HISTORY
  // with "orders" starts on its second tab, and FILTERS with no value starts on "impact".
  const [selected, setSelected] = useState(value ?? options[0]!.value);
  // The remaining props are spread first, so the selection and its setter, written after them,
  // cannot be overridden by a caller.
  return <TabsView {...props} options={options} value={selected} onValueChange={setSelected} />;
};

/**
 * The fade wraps the scroll view instead of sitting inside it, so it does not scroll away with the
 * names. The order of the spreads matters: props in `keyboardScrolling` win over equal ones before
 * them, and `contentContainerStyle` wins over one from `sidewaysRow`.
 */
const FadingStrip = ({ gradientColor }: { gradientColor?: string }) => (
  <HorizontalEdgeFadeView gradientColor={gradientColor}>
    <ScrollView
      {...sidewaysRow}
      contentContainerStyle={{ gap: spacing[16], padding: spacing[16] }}
      {...keyboardScrolling}
    >
      {INSTRUMENTS.map((name) => (
        <TextView key={name}>{name}</TextView>
      ))}
    </ScrollView>
  </HorizontalEdgeFadeView>
);

export const TabsPage = () => {
  // Needed for the last strip alone, where the same colour is used for the backdrop and the
  // gradient so that the edges blend into it. Both have to change together; the strip above passes
  // no colour and leaves the choice to the fade component.
  const { colors } = useUIKitTheme();
  return (
    <>
      <Section title="Underlined">
        <Sample name="With one indicator that springs">
          <Tabs testID="instrument" variant="underline" withAnimation options={INSTRUMENT} />
        </Sample>
        <Sample name="Each with its own line">
          <Tabs variant="underline" options={HISTORY} value="orders" />
        </Sample>
        <Sample name="Sharing the width, one disabled">
          <Tabs variant="underline" withAnimation fillWidth options={ORDER_TYPES} value="limit" />
        </Sample>
        <Sample name="With badges, the last one hidden, no baseline">
          <Tabs variant="underline" showUnderlineBaseline={false} options={FILTERS} />
        </Sample>
        <Sample name="Long texts">
          <Tabs variant="underline" withAnimation options={LONG} />
          <Tabs variant="underline" withAnimation fillWidth options={LONG} value="pending" />
        </Sample>
        <Sample name="Disabled">
          <Tabs variant="underline" disabled options={INSTRUMENT} />
        </Sample>
      </Section>
      <Section title="Buttons">
        {SIZES.map((size) => (
          <Sample key={size} name={size}>
            <Tabs size={size} options={INSTRUMENT} />
          </Sample>
        ))}
        <Sample name="On one track, with an indicator that springs">
          <Tabs withAnimation testID="track" options={INSTRUMENT} value="information" />
        </Sample>
        <Sample name="The same, sharing the width">
          <Tabs withAnimation fillWidth options={HISTORY} />
        </Sample>
        <Sample name="With badges">
          <Tabs options={FILTERS} />
        </Sample>
        <Sample name="Long texts, sharing the width">
          <Tabs fillWidth options={LONG} />
        </Sample>
        <Sample name="Disabled">
          <Tabs disabled options={INSTRUMENT} />
        </Sample>
      </Section>
      <Section title="Edges that fade">
        <FadingStrip />
        <View style={{ backgroundColor: colors.surface.secondary }}>
          <FadingStrip gradientColor={colors.surface.secondary} />
        </View>
      </Section>
    </>
  );
};
