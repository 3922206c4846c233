import { MarketClosedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useTheme } from '#/legacy-ui/theme/useTheme';

const style = { marginEnd: 8 };

/** Stands before the name of an instrument whose market is closed. */
export const MarketClosedIcon = ({ testID = 'market.closed.icon' }: { testID?: string }) => {
  const { theme } = useTheme();
  return (
    <MarketClosedSVG
      testID={testID}
      width={16}
      fillSecondary={theme.colors.product.text.subdued}
      style={style}
    />
  );
};
