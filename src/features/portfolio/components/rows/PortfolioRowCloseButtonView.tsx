/*
 * Draws the round cross button that the trade and group rows put at their end. Its touch area
 * reaches beyond the drawn circle by the hit slop, which is worked out from the same size constant
 * as the circle, so the two must change together.
 */
import { StyleSheet } from 'react-native';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radius } from '#/ui-kit/tokens/layout';
import { CLOSE_BUTTON_HIT_SLOP, CLOSE_BUTTON_SIZE } from './rowMeasures';

type PortfolioRowCloseButtonViewProps = {
  /** Names the trade, since a list is full of these buttons. */
  accessibilityLabel: string;
  onPress: () => void;
  testID: string;
};

export const PortfolioRowCloseButtonView = (props: PortfolioRowCloseButtonViewProps) => {
  const { colors } = useUIKitTheme();
  // The caller's props come first, so that they cannot override the icon, its size or the touch
  // area.
  return (
    <IconButtonView
      {...props}
      icon="CloseThin"
      size={16}
      strokeWidth={1}
      hitSlop={CLOSE_BUTTON_HIT_SLOP}
      containerStyle={[styles.button, { backgroundColor: colors.surface.tonal.default }]}
    />
  );
};

const styles = StyleSheet.create({
  button: {
    width: CLOSE_BUTTON_SIZE,
    height: CLOSE_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
});
