/*
 * Draws a small banner with an icon and a text in one colour, for the older order details. The
 * type picks both colour and icon: Destructive takes the error pair, Warning the other.
 */
import { View } from 'react-native';
import { ErrorIconSVG, TooltipRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type AlertBannerProps = { testID: string; title: string; alertBannerType: 'Warning' | 'Destructive' };

/** Why an order was never filled. */
export const AlertBanner = ({ testID, title, alertBannerType }: AlertBannerProps) => {
  const styles = useStyles();
  const isDestructive = alertBannerType === 'Destructive';
  // These two entries of the styles are bare colours, not style objects, so the same value can go
  // to the icon's fillSecondary and into the text style.
  const color = isDestructive ? styles.destructive : styles.warning;
  // The capital letter matters: JSX takes a lowercase name for a built-in element, not for this
  // variable.
  const Icon = isDestructive ? ErrorIconSVG : TooltipRoundedSVG;
  return (
    <View testID={`${testID}.container`} style={styles.banner}>
      <View testID={`${testID}.icon`}>
        <Icon width={16} height={16} fillSecondary={color} />
      </View>
      <TextView testID={`${testID}.title`} preset="Body/SM" style={[styles.title, { color }]}>
        {title}
      </TextView>
    </View>
  );
};

/**
 * Shrinking lets a long title wrap within the row instead of pushing past its edge.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  destructive: colors.text.error,
  warning: colors.text.warning.bold,
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    marginTop: spacing[20],
    marginBottom: 26,
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[16],
    borderRadius: radius.xs,
    backgroundColor: colors.surface.secondary,
  },
  title: { flexShrink: 1 },
}));
