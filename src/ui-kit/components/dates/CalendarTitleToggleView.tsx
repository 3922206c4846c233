import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';

type CalendarTitleToggleViewProps = PropsWithChildren<{
  testID?: string;
  label: string;
  isOpen: boolean;
  accessibilityLabel?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}>;

/** The month as a title that opens another way to choose it. The children say which way that is. */
export const CalendarTitleToggleView = ({
  testID,
  label,
  isOpen,
  accessibilityLabel,
  onPress,
  style,
  children,
}: CalendarTitleToggleViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      onPress={onPress}
      accessibilityRole="button"
      // What a press does would otherwise be read in place of the month.
      accessibilityLabel={accessibilityLabel && `${label}, ${accessibilityLabel}`}
      accessibilityState={{ expanded: isOpen }}
      style={[styles.toggle, style]}
    >
      <TextView
        preset="Label/MD"
        weight="semiBold"
        numberOfLines={1}
        adjustsFontSizeToFit
        minFontSize={12}
        style={styles.label}
      >
        {label}
      </TextView>
      {children}
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  toggle: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  label: { flexShrink: 1 },
}));
