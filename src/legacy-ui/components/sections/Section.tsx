/*
 * Draws a titled block: a row with the title and an optional sibling, and the content below it.
 * Whether a tooltip action is given decides if the title is a button with an information icon or a
 * plain view. The same heading element goes into both, and all parts derive their test IDs from
 * that of the block.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * The four styles reach the block, the title's row, the title's group and the content. Each comes
 * after the block's own style where there is one, but the faded look of a pressed title comes
 * last.
 */
type SectionProps = PropsWithChildren<{
  testID?: string;
  title?: string;
  /** Explains the title. With it, the title can be pressed and has an icon that says so. */
  onTooltipPress?: () => void;
  /** At the end of the title's row. */
  sibling?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  headerContainerStyle?: StyleProp<ViewStyle>;
  titleContainerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
}>;

export const Section = ({
  testID = '',
  title,
  onTooltipPress,
  sibling,
  children,
  containerStyle,
  headerContainerStyle,
  titleContainerStyle,
  contentContainerStyle,
}: SectionProps) => {
  const styles = useStyles();
  const getPart = (name: string) => testProps(testID && `${testID}.${name}`);
  // Made once for both branches below, so that the title looks the same and keeps its test ID when
  // the action comes or goes.
  const heading = (
    <TextView {...getPart('title')} preset="Label/SM" style={styles.title}>
      {title}
    </TextView>
  );
  // Both branches use the same test ID for the title's group, so finding it does not show that it
  // can be pressed.
  return (
    <View {...testProps(testID)} style={[styles.block, containerStyle]}>
      <View style={[styles.header, headerContainerStyle]}>
        {onTooltipPress ? (
          <Pressable
            {...getPart('touchable')}
            accessibilityRole="button"
            hitSlop={styles.slop}
            onPress={onTooltipPress}
            style={({ pressed }) => [styles.titleGroup, titleContainerStyle, pressed && styles.pressed]}
          >
            {heading}
            <IconView
              {...getPart('helpIcon')}
              icon="Information"
              size={14}
              tint={styles.iconTint}
              style={styles.icon}
            />
          </Pressable>
        ) : (
          <View {...getPart('touchable')} style={[styles.titleGroup, titleContainerStyle]}>
            {heading}
          </View>
        )}
        {sibling}
      </View>
      <View style={contentContainerStyle}>{children}</View>
    </View>
  );
};

/**
 * Not everything here is a style: the tint and the slop are plain values that need the theme and
 * are passed as props. The slop widens the press area above and below only, so it does not reach
 * sideways over the sibling.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  block: { width: '92%', alignSelf: 'center' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[8],
  },
  titleGroup: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1 },
  icon: { marginStart: spacing[8] },
  iconTint: colors.icon.secondary,
  pressed: { opacity: 0.5 },
  slop: { top: spacing[12], bottom: spacing[12] },
}));
