/*
 * Ties the label of a field to the theme: a disabled field gets the disabled text color and a
 * disabled info button, and the other props pass through to LabelTooltipView, where containerStyle
 * arrives as style.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { LabelTooltipView } from './LabelTooltipView';

type InputLabelViewProps = {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  isDisabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  onInfoPress?: () => void;
};

/** The label above a field. */
export const InputLabelView = ({ isDisabled, containerStyle, ...props }: InputLabelViewProps) => {
  const { colors } = useUIKitTheme();
  return (
    <LabelTooltipView
      {...props}
      labelColor={isDisabled ? 'disabled' : 'default'}
      isDisabled={isDisabled}
      iconTintColor={colors.icon.secondary}
      style={containerStyle}
    />
  );
};
