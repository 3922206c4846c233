/*
 * Draws the state of a market as a small circle. A closed market returns early with an icon in the
 * circle; for the others `getDotColors` picks two colours from the theme, one for the circle and
 * one for a smaller circle inside it.
 */
import { View } from 'react-native';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { IconView } from '../icons/IconView';

type MarketStatusDotViewProps = { status: MarketStatus; testID?: string };

/**
 * Only for a market that is not closed: everything but a stale one comes out green here.
 */
const getDotColors = ({ dark, colors }: UIKitTheme, status: MarketStatus) => {
  if (status !== 'market-stale') {
    return { inner: colors.icon.accent.green.default, outer: colors.surface.accent.green.subtler };
  }
  // Neutral and midnight swap places between the two themes, so neither colour can be shared.
  return dark
    ? { inner: colors.neutral[400], outer: colors.midnight[400] }
    : { inner: colors.midnight[200], outer: colors.neutral[200] };
};

/** A green dot for an open market, a grey one while its prices stand still, a lock when it is closed. */
export const MarketStatusDotView = ({ status, testID }: MarketStatusDotViewProps) => {
  const styles = useStyles();
  const { theme } = styles;
  if (status === 'market-closed') {
    return (
      <View testID={testID} style={[styles.dot, styles.closed]}>
        <IconView
          icon="MarketClosed"
          size={8}
          strokeWidth={3}
          tint={theme.colors.surface.tonal.boldest}
          testID={testID && `${testID}.closedIcon`}
        />
      </View>
    );
  }
  const { inner, outer } = getDotColors(theme, status);
  // The inner circle of 6 is centred in the 12 of the dot, which leaves a ring of 3 around it.
  return (
    <View testID={testID} style={[styles.dot, { backgroundColor: outer }]}>
      <View testID={testID && `${testID}.innerCircle`} style={[styles.inner, { backgroundColor: inner }]} />
    </View>
  );
};

/**
 * The theme is returned with the styles because the colours depend on the status, which is known
 * only while rendering.
 */
const useStyles = makeStyles(({ theme }) => ({
  theme,
  dot: {
    width: 12,
    height: 12,
    borderRadius: theme.radius.md,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closed: { backgroundColor: theme.colors.surface.accent.blue.subtler },
  inner: { width: 6, height: 6, borderRadius: theme.radius.sm },
}));
