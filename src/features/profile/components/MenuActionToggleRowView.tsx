/*
 * Draws a menu row with a switch on its right side. It keeps no state of its own: `switchValue`
 * sets the position, and a flip reports the wanted value through `onSwitchValueChange`, so the
 * caller has to store it and pass it back in.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Switch } from '#/platform/controls/Switch';
import { isIOS } from '#/platform/device/isIOS';
import { isRTL } from '#/platform/language/layoutDirection';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { RedirectionRowView } from '#/ui-kit/components/rows/RedirectionRowView';
import type { RowSize } from '#/ui-kit/components/rows/rowStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { useMenuRowStyle } from './useMenuRowStyle';

type MenuActionToggleRowViewProps = {
  label: string;
  subLabel?: string;
  leftIcon?: IconName;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  switchValue: boolean;
  onSwitchValueChange: (value: boolean) => void;
  size?: RowSize;
};

/**
 * A horizontal scale of -1 flips the switch left to right, which is applied only on iOS in a
 * right-to-left layout. It stands outside the component so that all renders share one object.
 */
const mirrored = { transform: [{ scaleX: -1 }] };

/** A row of a menu with a switch. Only the switch acts. */
export const MenuActionToggleRowView = ({
  style,
  switchValue,
  onSwitchValueChange,
  size = 'lg',
  ...row
}: MenuActionToggleRowViewProps) => {
  const { stroke, surface } = useUIKitTheme().colors;
  const rowStyle = useMenuRowStyle();
  // The switch repeats the row's label as its accessibility label, so that a screen reader can
  // name the setting when the switch itself has the focus.
  return (
    <RedirectionRowView
      {...row}
      size={size}
      style={[rowStyle, style]}
      rightIconElement={
        <Switch
          testID={row.testID && `${row.testID}.switch`}
          accessibilityLabel={row.label}
          value={switchValue}
          onValueChange={onSwitchValueChange}
          trackColor={{ true: surface.fixed.brand.default, false: stroke.control }}
          thumbColor={surface.fixed.primary}
          style={isRTL && isIOS() && mirrored}
        />
      }
    />
  );
};
