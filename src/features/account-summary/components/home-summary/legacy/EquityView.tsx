/*
 * Shows the equity with an eye button beside it and passes presses to the caller. It keeps no
 * state: `equity` is drawn as given, and `isMasked` only picks the icon, the test id and the
 * switch state.
 */
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { EyeClosedSVG, EyeSVG } from '../../equityCardIcons';

type EquityViewProps = {
  equity?: string;
  isMasked?: boolean;
  /** Names the eye for those who cannot see it. */
  eyeLabel: string;
  onEyePress?: () => void;
  /**
   * The one button carries two ids in turn, `eyeCloseButton` while masked and `eyeButton`
   * otherwise, so a test can tell the state from the id.
   */
  testIds?: { equity: string; eyeButton: string; eyeCloseButton: string };
};

/** The equity, and the eye that hides every amount. */
export const EquityView = ({ equity, isMasked = false, eyeLabel, onEyePress, testIds }: EquityViewProps) => {
  // The button is announced as a switch whose label stays the same. Checked means that the amounts
  // are hidden.
  const { styles, theme } = useTheme(stylesCreator);
  return (
    <View style={styles.row}>
      <NumberView testID={testIds?.equity} style={styles.equity}>
        {equity}
      </NumberView>
      <SvgButton
        testID={isMasked ? testIds?.eyeCloseButton : testIds?.eyeButton}
        accessibilityRole="switch"
        accessibilityLabel={eyeLabel}
        accessibilityState={{ checked: isMasked }}
        Icon={isMasked ? EyeClosedSVG : EyeSVG}
        width={20}
        fillSecondary={theme.colors.product.icon.primary}
        hitSlop={10}
        onPress={onEyePress}
      />
    </View>
  );
};

/**
 * The figure may shrink down to nothing, so a long amount does not push the eye out of the row.
 */
const stylesCreator = ({ colors: { product }, typefaces }: LegacyTheme) =>
  ({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    equity: { ...typefaces.heading.xl, flexShrink: 1, minWidth: 0, color: product.text.primary },
  }) as const;
