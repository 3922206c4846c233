/*
 * Shows chips by preset and size, then as tags, with a gradient, with a long text and in
 * scrollable strips. The first section is a grid built from PRESETS and SIZES, with four chips per
 * row. Single chips hold no state here, whereas a strip keeps its selection in Strip, so the
 * strips change independently. The page reads the theme's colours once and hands them to the
 * samples that need an explicit colour.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ChipView, type ChipViewProps } from '#/ui-kit/components/chips/ChipView';
import { ScrollableChipsView } from '#/ui-kit/components/chips/ScrollableChipsView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { Row, Sample, Section } from '../Sections';

/**
 * The element type is looked up on ChipViewProps, so it follows the component. The strings also
 * serve as React keys and sample names.
 */
const PRESETS: ChipViewProps['preset'][] = ['outlined', 'active', 'negative'];

/**
 * Without "as const" the entries would widen to string and lose the literal types 'Medium' and
 * 'Small'.
 */
const SIZES = ['Medium', 'Small'] as const;

/**
 * The ids are what Strip's selected refers to: 'commodities' picks the fourth entry. A mistyped id
 * would still compile, since selected is a plain string.
 */
const CATEGORIES = [
  { id: 'popular', name: 'Popular' },
  { id: 'forex', name: 'Forex' },
  { id: 'indices', name: 'Indices' },
  { id: 'commodities', name: 'Commodities' },
  { id: 'shares', name: 'Shares' },
  { id: 'crypto', name: 'Crypto' },
  { id: 'etfs', name: 'ETFs' },
];

const press = () => {};

const Strip = ({ selected, gradientColor }: { selected?: string; gradientColor?: string }) => {
  // selected only seeds the state, and afterwards the strip's own presses decide. Left out, it is
  // undefined, so that strip starts with no selected item.
  const [selectedItem, setSelectedItem] = useState(selected);
  return (
    <ScrollableChipsView
      data={CATEGORIES}
      selectedItem={selectedItem}
      onPress={setSelectedItem}
      gradientColor={gradientColor}
    />
  );
};

export const ChipsPage = () => {
  // A hook can run only inside a component, which is why this page has a body and the colours are
  // not module constants. They go into the dot, the gradient labels and the last strip, whose
  // gradientColor repeats the background of the View around it so that the two match.
  const { colors } = useUIKitTheme();
  return (
    <>
      <Section title="Presets: with icons and disabled">
        {PRESETS.map((preset) => (
          <Sample key={preset} name={preset}>
            {SIZES.map((size) => (
              <Row key={size}>
                <ChipView preset={preset} size={size} label="Gold" onPress={press} />
                <ChipView preset={preset} size={size} label="Gold" leftIcon="History" onPress={press} />
                <ChipView preset={preset} size={size} label="Gold" rightIcon="ChevronRight" onPress={press} />
                <ChipView
                  preset={preset}
                  size={size}
                  label="Gold"
                  leftIcon="History"
                  disabled
                  onPress={press}
                />
              </Row>
            ))}
          </Sample>
        ))}
      </Section>
      <Section title="Tags">
        <Row>
          <ChipView preset="active" label="Active" disabled={false} />
          <ChipView preset="negative" label="Market closed" disabled={false} />
          <ChipView
            preset="outlined"
            disabled={false}
            leftElement={<View style={{ ...dot, backgroundColor: colors.icon.positive.default }} />}
            label="Demo"
          />
          <ChipView
            preset="outlined"
            disabled={false}
            labelContent={
              <TextView preset="Label/SM">
                1.08
                <TextView preset="Label/SM" color="success">
                  412
                </TextView>
              </TextView>
            }
          />
          <ChipView preset="outlined" label="Without an action" />
        </Row>
      </Section>
      <Section title="With the brand's gradient">
        <Row>
          <ChipView
            hasGradient
            preset="active"
            size="Small"
            label="Professional"
            labelStyle={{ color: colors.text.fixed.inverse.primary }}
          />
          <ChipView
            hasGradient
            preset="active"
            label="Professional account"
            disabled={false}
            onPress={press}
            labelStyle={{ color: colors.text.fixed.inverse.primary }}
          />
        </Row>
      </Section>
      <Section title="A long text">
        <ChipView
          preset="outlined"
          leftIcon="History"
          rightIcon="ChevronRight"
          label="Differenzkontrakte auf den Terminkontrakt für Rohöl der Sorte Brent"
          onPress={press}
        />
      </Section>
      <Section title="A strip of which one is selected">
        <View style={{ marginHorizontal: -spacing[16], gap: spacing[12] }}>
          <Strip selected="popular" />
          <Strip selected="commodities" />
          <Strip selected="etfs" />
          <Strip />
          <View style={{ paddingVertical: spacing[12], backgroundColor: colors.surface.secondary }}>
            <Strip selected="shares" gradientColor={colors.surface.secondary} />
          </View>
        </View>
      </Section>
    </>
  );
};

/**
 * Declared below the page but read only while it renders, by which time the module has been
 * evaluated; using it at the top level above this line would throw. A radius of 4 is half of 8,
 * which makes the square a circle. The background is added where it is used, because it comes from
 * the theme.
 */
const dot = { width: 8, height: 8, margin: spacing[2], borderRadius: 4 };
