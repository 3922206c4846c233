/*
 * Maps a status to a colour of the theme: the trend's own for "positive" and "negative", the
 * disabled text colour for "disabled", and the secondary text colour for any other status or none.
 */
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { TrendStatus } from '../symbol-rows/symbolRowStyles';

export type TrendTextStatus = TrendStatus | 'disabled';

type TrendTextColorInputs = { theme: Pick<UIKitTheme, 'colors'>; status?: TrendTextStatus };

export const getTrendTextColor = ({ theme, status }: TrendTextColorInputs): string => {
  const { text, trend } = theme.colors;
  if (status === 'positive' || status === 'negative') return trend[status].default;
  return status === 'disabled' ? text.disabled : text.secondary;
};
