/*
 * Draws an arrow for the side of a trade, with its direction, tint, label and test id all
 * following from that side. The localised name of the side is what a screen reader gets.
 */
import { observer } from 'mobx-react-lite';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { getSideName } from './describeTrade';
import { rowTestIds } from './rowTestIds';

/** The side of a trade: a rising line for a buy, a falling one for a sell. */
export const TrendIconView = observer(({ side }: { side: ProtoOrvoTradeSide }) => {
  const name = getSideName(useStores().localeStore.strings, side);
  const { icon } = useUIKitTheme().colors;
  // A side other than buy or sell has no name and draws nothing. The hooks stay above this return,
  // since React needs them called in the same order on every render.
  if (!name) return null;
  const isBuy = side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  return (
    <IconView
      icon={isBuy ? 'TrendUp' : 'TrendDown'}
      size={16}
      tint={isBuy ? icon.positive.default : icon.negative.default}
      accessibilityLabel={name}
      testID={isBuy ? rowTestIds.icons.trendUp : rowTestIds.icons.trendDown}
    />
  );
});
