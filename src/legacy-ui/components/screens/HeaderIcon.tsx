import { useTheme } from '#/legacy-ui/theme/useTheme';
import { SvgButton, type SvgButtonProps } from '../buttons/SvgButton';

// Icons of 24 points that are easy to hit.
const SLOP = 10;

/** An icon button in the colours of the older headers. */
export const HeaderIcon = (props: SvgButtonProps) => {
  const { product } = useTheme().theme.colors;
  return (
    <SvgButton fill={product.background.base} fillSecondary={product.text.strong} hitSlop={SLOP} {...props} />
  );
};
