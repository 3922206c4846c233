import { type StyleProp, type TextStyle, View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { TextView } from '../text/TextView';
import type { TrendStatus } from './symbolRowStyles';

type TradingChipViewProps = {
  value: string;
  status: TrendStatus;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

export const getChipColors = ({ colors: { surface, text, trend } }: UIKitTheme, status: TrendStatus) =>
  status === 'neutral'
    ? { color: text.secondary, backgroundColor: surface.tonal.default }
    : trend[status].pill;

/** A profit or a loss on a pill of its colour. */
export const TradingChipView = ({ value, status, textStyle, testID }: TradingChipViewProps) => {
  const styles = useStyles();
  const { color, backgroundColor } = getChipColors(styles.theme, status);
  return (
    <View testID={testID} style={[styles.chip, { backgroundColor }]}>
      <TextView preset="Label/SM" style={[styles.value, { color }, textStyle]}>
        {value}
      </TextView>
    </View>
  );
};

const useStyles = makeStyles(({ theme }) => ({
  theme,
  chip: {
    alignSelf: 'center',
    paddingHorizontal: theme.spacing[8],
    paddingVertical: theme.spacing[4],
    borderRadius: theme.radius.pill,
  },
  // Figures of one width, so that the pill keeps its size while they move. The sign stays in front.
  value: { fontVariant: ['tabular-nums'], writingDirection: 'ltr' },
}));
