/*
 * Draws the icon of a toast, and nothing for an icon other than `PriceAlerts`. The bell takes a
 * single size, the larger of the two: 16 for 16 by 14.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { IconType } from '../logic/toastOptions';

type ToastIconProps = {
  icon: IconType;
  color: string;
  width: number;
  height: number;
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

export const ToastIcon = ({
  icon,
  color,
  width,
  height,
  testID = 'toast.icon',
  containerStyle,
}: ToastIconProps) =>
  icon === IconType.PriceAlerts ? (
    <View testID={testID} style={containerStyle}>
      <IconView icon="BellAdd" tint={color} size={Math.max(width, height)} />
    </View>
  ) : null;
