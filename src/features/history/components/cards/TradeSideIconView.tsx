import { IconView } from '#/ui-kit/components/icons/IconView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

type TradeSideIconViewProps = {
  isBuy: boolean;
  testID: string;
  /** Where no text beside it says which side it is. */
  accessibilityLabel?: string;
};

/** Up for a buy, down for a sell. */
export const TradeSideIconView = ({ isBuy, testID, accessibilityLabel }: TradeSideIconViewProps) => {
  const { icon } = useUIKitTheme().colors;
  return (
    <IconView
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      icon={isBuy ? 'TrendUp' : 'TrendDown'}
      size={20}
      tint={isBuy ? icon.positive.default : icon.negative.default}
    />
  );
};
