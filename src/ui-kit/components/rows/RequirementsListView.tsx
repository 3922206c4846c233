/*
 * Shows a title over a list of lines, each an icon with a text. The whole is announced as a list
 * under accessibilityLabel or, without one, the title, and each line goes by its text.
 */
import { View } from 'react-native';
import { listItem } from '#/platform/accessibility/listItem';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';
import { TextView } from '../text/TextView';

type RequirementsListViewProps = {
  title: string;
  items: readonly { icon: IconName; text: string }[];
  accessibilityLabel?: string;
  /**
   * Colours all the icons; without it they take the theme's disabled icon colour.
   */
  iconTint?: string;
};

export const RequirementsListView = ({
  title,
  items,
  accessibilityLabel = title,
  iconTint,
}: RequirementsListViewProps) => {
  const styles = useStyles();
  return (
    <View accessibilityRole="list" accessibilityLabel={accessibilityLabel}>
      <TextView preset="Label/MD" style={styles.title}>
        {title}
      </TextView>
      <View style={styles.items}>
        {items.map(({ icon, text }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: tells equal items apart
          <View key={`${icon} ${text} ${index}`} {...listItem} accessibilityLabel={text} style={styles.item}>
            <IconView icon={icon} size={16} tint={iconTint ?? styles.iconTint} />
            <TextView preset="Label/SM" color="secondary" style={styles.text}>
              {text}
            </TextView>
          </View>
        ))}
      </View>
    </View>
  );
};

/**
 * iconTint is a plain colour, kept here to follow the theme and handed to IconView as its tint.
 * flexShrink lets a long text wrap beside its icon instead of running out of the row.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconTint: colors.icon.disabled,
  title: { marginBottom: spacing[8] },
  items: { gap: spacing[8] },
  item: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  text: { flexShrink: 1 },
}));
