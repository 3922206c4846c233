import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { TrendStatus } from '../symbol-rows/symbolRowStyles';

export type TrendTextStatus = TrendStatus | 'disabled';

type TrendTextColorInputs = { theme: Pick<UIKitTheme, 'colors'>; status?: TrendTextStatus };

export const getTrendTextColor = ({ theme, status }: TrendTextColorInputs): string => {
  const { text } = theme.colors;
  switch (status) {
    case 'positive':
      return text.positive.default;
    case 'negative':
      return text.negative.default;
    case 'disabled':
      return text.disabled;
    default:
      return text.secondary;
  }
};
