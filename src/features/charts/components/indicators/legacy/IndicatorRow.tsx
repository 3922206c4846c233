/*
 * Draws one indicator for the older modal: title and periods at the start, a switch and a settings
 * button at the end. Props and test IDs are shared with ChartIndicatorsRowView, while colors and
 * type come from the legacy theme. The row keeps no state of its own and passes isEnabled on as
 * given.
 */
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { ThreeDotsHorizontalSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { ToggleSwitch } from '#/legacy-ui/components/sections/ToggleSwitch';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import type { ChartIndicatorsRowViewProps } from '../ChartIndicatorsRowView';
import { getIndicatorRowTestIds } from '../getIndicatorRowTestIds';

/**
 * The side reach of 10 equals the gap between the controls, so the button's touch area ends where
 * the switch begins.
 */
const SLOP = { top: 12, bottom: 12, left: 10, right: 10 };

/** A row of the older modal. */
export const IndicatorRow = ({
  row: { type, title, periods, isEnabled },
  settingsLabel,
  onToggle,
  onSettingsPress,
}: ChartIndicatorsRowViewProps) => {
  // stylesCreator stands outside the component and so keeps its identity between renders.
  const { styles, theme } = useTheme(stylesCreator);
  const { common, product } = theme.colors;
  const ids = getIndicatorRowTestIds(type);
  return (
    <View testID={ids.row} style={styles.card}>
      <View testID={ids.titleSection} style={styles.titleSection}>
        <Text testID={ids.title} style={styles.text}>
          {title}
        </Text>
        {periods !== undefined && <Text testID={ids.period} style={styles.text}>{`(${periods})`}</Text>}
      </View>
      <View style={styles.controls}>
        <ToggleSwitch
          testID={ids.row}
          accessibilityLabel={title}
          isOn={isEnabled}
          onToggle={onToggle}
          onColor={common.blue}
        />
        <SvgButton
          testID={ids.icon}
          accessibilityLabel={settingsLabel}
          Icon={ThreeDotsHorizontalSVG}
          fillSecondary={product.icon.primary}
          hitSlop={SLOP}
          onPress={onSettingsPress}
        />
      </View>
    </View>
  );
};

/**
 * The const assertion keeps values such as 'row' literal, which the style types need. The title
 * section is set left to right, so a title and its (14) keep their order in right-to-left layouts.
 */
const stylesCreator = ({ colors: { product }, radius, typeface }: LegacyTheme) =>
  ({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      marginBottom: 8,
      paddingHorizontal: 16,
      paddingVertical: 14,
      borderRadius: radius.sm,
      backgroundColor: product.background.primarySecondary,
    },
    titleSection: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, direction: 'ltr' },
    text: { ...typeface.body.m, color: product.button.text.subdued },
    controls: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  }) as const;
