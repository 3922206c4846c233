import { MarketClosedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useTheme } from '#/legacy-ui/theme/useTheme';

const style = { marginEnd: 8 };

/** Stands before the name of an instrument whose market is closed. */
export const MarketClosedIcon = ({
  size = 16,
  testID = 'market.closed.icon',
}: {
  size?: number;
  testID?: string;
}) => {
  const { theme } = useTheme();
  return (
    <MarketClosedSVG
      testID={testID}
      width={size}
      fillSecondary={theme.colors.product.text.subdued}
      style={style}
    />
  );
};
