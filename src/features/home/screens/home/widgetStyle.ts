import type { ViewStyle } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';

/**
 * The room around a widget, which takes it itself, so that an absent one leaves no gap. It is always the same object,
 * or all widgets would be drawn again with their screen.
 */
export const widgetStyle: ViewStyle = { marginHorizontal: spacing[16], marginBottom: spacing[16] };
