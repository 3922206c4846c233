/*
 * Stacks an icon, a title, a subtitle and a button in a centred column, with nothing but the
 * icon's box being required. Parts that are missing or empty are not drawn, and since the space
 * comes from the column's gap, they leave no hole behind.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type BaseActionIconViewProps = {
  /**
   * A finished element, not a component: its own size and colour are the caller's, and iconStyle
   * reaches only the box around it.
   */
  Icon: ReactNode;
  title?: string;
  subtitle?: string;
  /** There is a button only with both a title and an action. */
  buttonTitle?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Stands in place of a list that is empty or failed: a picture, a message and what can be done. */
export const BaseActionIconView = ({
  Icon,
  title,
  subtitle,
  buttonTitle,
  onPress,
  style,
  iconStyle,
  testID,
}: BaseActionIconViewProps) => {
  const styles = useStyles();
  // The double negation turns an empty string into false. Otherwise the string itself would become
  // a child of the view, where React Native expects no bare text.
  return (
    <View testID={testID} style={[styles.column, style]}>
      <View style={[styles.icon, iconStyle]}>{Icon}</View>
      {!!title && (
        <TextView preset="Label/SM" align="center">
          {title}
        </TextView>
      )}
      {!!subtitle && (
        <TextView preset="Body/XS" color="secondary" align="center">
          {subtitle}
        </TextView>
      )}
      {!!buttonTitle && onPress && (
        <BaseButton buttonType="Primary" text={buttonTitle} onPress={onPress} {...styles.buttonColors} />
      )}
    </View>
  );
};

/**
 * The button colours are not a style but a set of properties spread onto BaseButton, so their
 * names must match the ones it takes.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  column: { alignItems: 'center', justifyContent: 'center', gap: spacing[16] },
  icon: { width: spacing[64], height: spacing[64], alignItems: 'center', justifyContent: 'center' },
  buttonColors: {
    buttonStyles: { backgroundColor: colors.surface.fixed.brand.default },
    textColor: colors.text.fixed.inverse.primary,
  },
}));
