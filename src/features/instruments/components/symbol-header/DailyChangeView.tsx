/*
 * Draws a percentage that is already formatted, with colours chosen by the status. The text is
 * first freed of its direction marks and then split into sign and figure, which are laid out as
 * two texts so that the layout direction can't move the sign behind the figure. A neutral status
 * gets an outline and no arrow; the others get a filled pill and an arrow.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import type { TrendStatus } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { getChipColors } from '#/ui-kit/components/symbol-rows/TradingChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { badgeStyles } from './badgeStyles';

/**
 * Matches a sign only when a digit follows: '+1.20%' gives '+' and '1.20%', while '--' doesn't
 * match and stays whole.
 */
const SIGNED = /^([+-])(\d.*)$/;

/** The day's change in percent, on a pill of its colour. */
export const DailyChangeView = memo(({ status, percent }: { status: TrendStatus; percent: string }) => {
  const theme = useUIKitTheme();
  const { color, backgroundColor } = getChipColors(theme, status);
  // The marks have to go before the match, because one in front of the sign would make SIGNED
  // fail. Nothing left becomes '--'.
  const text = stripBidiControls(percent) || '--';
  // Without a match `sign` is undefined and `figure` falls back to the whole text.
  const [, sign, figure = text] = SIGNED.exec(text) ?? [];
  const isNeutral = status === 'neutral';
  const textStyle = [badgeStyles.figure, styles.leftToRight, { color }];
  return (
    <View
      style={[
        badgeStyles.pill,
        isNeutral ? { borderColor: theme.colors.stroke.primary } : { backgroundColor },
      ]}
    >
      {!isNeutral && (
        <IconView icon="ArrowFilled" size={6} tint={color} style={status === 'positive' && styles.turned} />
      )}
      <View style={styles.signAndFigure}>
        {sign && (
          <TextView preset="Label/XXS" style={textStyle}>
            {sign}
          </TextView>
        )}
        <TextView preset="Label/XXS" style={textStyle}>
          {figure}
        </TextView>
      </View>
    </View>
  );
});

/**
 * `isRTL` is read once, when the module loads.
 */
const styles = StyleSheet.create({
  turned: { transform: [{ rotate: '180deg' }] },
  // The sign stays in front of the figure in every layout.
  signAndFigure: { flexDirection: isRTL ? 'row-reverse' : 'row' },
  leftToRight: { writingDirection: 'ltr' },
});
