/*
 * Lists the used and the free margin as label and figure, with the margin level after the used
 * margin when it is given. The figures arrive as finished strings, while the labels are read from
 * the locale store. The props that affect only colour travel separately to the style creator,
 * which makes every colour choice. A press handler turns both rows into a single button.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import type { AccountRiskLevel } from '../../logic/marginLevel';
import { getColorBasedOnRiskLevel } from './getColorBasedOnRiskLevel';

/**
 * The component gathers these as the rest object `look` and passes them to `stylesCreator`. A new
 * prop that is not about looks must therefore be destructured by name, or it ends up among the
 * style arguments.
 */
type Look = {
  riskLevel: AccountRiskLevel;
  /** The used margin takes the colour of the risk level. */
  useRiskHiddenStyleForMargin?: boolean;
};

type MarginDetailInfoViewProps = Look & {
  usedMargin: string;
  availableMargin: string;
  /**
   * Undefined or an empty string leaves out the divider as well as the figure.
   */
  marginLevelPercentage?: string;
  onMarginLevelPress?: () => void;
};

/** The used and the free margin. */
export const MarginDetailInfoView = observer(
  ({
    usedMargin,
    availableMargin,
    marginLevelPercentage,
    onMarginLevelPress,
    ...look
  }: MarginDetailInfoViewProps) => {
    const { marginDetailView, positions } = useStores().localeStore.strings.portfolioScreen;
    const { styles } = useTheme(stylesCreator, look);
    const rows = (
      <>
        <View style={styles.row}>
          <Text style={styles.label}>{marginDetailView.usedMarginTitle}</Text>
          <View style={styles.values}>
            <NumberView style={styles.used}>{usedMargin}</NumberView>
            {!!marginLevelPercentage && (
              <>
                <View style={styles.divider} />
                <NumberView style={styles.percentage}>{marginLevelPercentage}</NumberView>
              </>
            )}
          </View>
        </View>
        <View style={styles.row}>
          <Text style={styles.label}>{positions.positionsSummary.labels.freeMargin}</Text>
          <View style={styles.values}>
            <NumberView style={styles.free}>{availableMargin}</NumberView>
          </View>
        </View>
      </>
    );
    // The rows are built once and then wrapped, so both forms show the same content with the same
    // spacing. Without a handler there is no button role, and screen readers are not offered a
    // press that does nothing.
    return onMarginLevelPress ? (
      <Pressable
        accessibilityRole="button"
        onPress={onMarginLevelPress}
        style={({ pressed }) => [styles.rows, pressed && styles.pressed]}
      >
        {rows}
      </Pressable>
    ) : (
      <View style={styles.rows}>{rows}</View>
    );
  },
);

const stylesCreator = (theme: LegacyTheme, { riskLevel, useRiskHiddenStyleForMargin }: Look) => {
  const { colors, typefaces } = theme;
  const { stroke, text } = colors.product;
  // At 'high' with the flag set, the used margin takes the negative colour and the free margin
  // stays tertiary. At 'hidden' the risk colour is the primary text colour, so the free margin
  // changes from tertiary to primary and both figures look alike.
  const riskColor = getColorBasedOnRiskLevel(riskLevel, theme);
  return {
    rows: { gap: 4, marginTop: 12 },
    pressed: { opacity: 0.6 },
    // Figures that have no room beside their label go below it, whole.
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
    label: { ...typefaces.body.sm, color: text.primary },
    values: { flexDirection: 'row', alignItems: 'center', gap: 8, marginStart: 'auto' },
    used: { ...typefaces.label.sm, color: useRiskHiddenStyleForMargin ? riskColor : text.primary },
    free: { ...typefaces.label.sm, color: riskLevel === 'hidden' ? riskColor : text.tertiary },
    divider: { width: 1, height: 12, backgroundColor: stroke.secondary },
    percentage: { ...typefaces.label.sm, color: text.primary, textDecorationLine: 'underline' },
  } as const;
};
