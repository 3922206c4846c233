import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type WidgetTitleViewProps = {
  title: string;
  /** Without it the title leads nowhere. */
  onPress?: () => void;
  testID: string;
};

/** The title of a widget, which leads to the screen that shows everything. */
export const WidgetTitleView = ({ title, onPress, testID }: WidgetTitleViewProps) => {
  const styles = useStyles();
  const text = (
    <TextView
      preset="Subheading/SM"
      accessibilityRole="header"
      numberOfLines={1}
      testID={`${testID}.title`}
      style={styles.title}
    >
      {title}
    </TextView>
  );
  if (!onPress) return text;
  return (
    <Pressable
      testID={testID}
      accessibilityRole="link"
      hitSlop={styles.slop}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {text}
      <IconView icon="ChevronRight" size={16} style={isRTL && styles.mirrored} />
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  slop: spacing[12],
  row: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  title: { flexShrink: 1 },
  pressed: { opacity: 0.7 },
  mirrored: { transform: [{ scaleX: -1 }] },
}));
