import { View } from 'react-native';
import { Pressable } from '#/platform/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { TextView } from '../text/TextView';

type YearPickerHeaderToggleViewProps = {
  testID?: string;
  label: string;
  isOpen: boolean;
  accessibilityLabel?: string;
  onPress?: () => void;
};

/** The month with a chevron that opens and closes the years. */
export const YearPickerHeaderToggleView = ({
  testID,
  label,
  isOpen,
  accessibilityLabel,
  onPress,
}: YearPickerHeaderToggleViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ expanded: isOpen }}
      style={styles.toggle}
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
      <View style={isOpen && styles.turned}>
        <IconView icon="ChevronDown" size={20} />
      </View>
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  toggle: {
    minHeight: 44,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: spacing[4],
    paddingHorizontal: spacing[8],
  },
  label: { flexShrink: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
}));
