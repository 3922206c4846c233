/*
 * Draws the slider that switches between sell and buy, coloured per side, and reports the chosen
 * position through onTradeSelect. It measures its own container and hands the slider a width
 * worked out from that.
 */
import { View } from 'react-native';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useStrings } from '#/localisation/useStrings';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { SELL_SLIDER_POSITION } from '../../../view-models/MarginRequiredModalViewModel';
import { marginRequiredTestIds } from '../marginRequiredTestIds';

/**
 * The callback gets a position on the slider and not a trade side, so the receiver has to
 * translate it.
 */
type TradeSwitchViewProps = { tradeSide: ProtoOrvoTradeSide; onTradeSelect: (position: number) => void };

/** The sheet's paddings. */
const SIDE_ROOM = 32;

/** Chooses between the figures of a sale and those of a purchase. */
export const TradeSwitchView = ({ tradeSide, onTradeSelect }: TradeSwitchViewProps) => {
  const { buy, sell } = useStrings().tradingScreen.orderEntry.instrumentInformation.buttons;
  const { surface, text } = useUIKitTheme().colors;
  // Until the first layout there is no width, and windowWidth stays undefined. After that
  // SIDE_ROOM is added back: a container of 343 gives 343 + 32 = 375.
  const [room, onLayout] = useComponentSize();
  const titleColors = { colorTitleActive: text.fixed.inverse.primary, colorTitleInactive: text.secondary };
  // Sell is the first tab and buy the second, at position 1. SELL_SLIDER_POSITION must go on
  // matching that order; a side other than sell starts on buy.
  const isSale = tradeSide === ProtoOrvoTradeSide.TRADE_SIDE_SELL;
  return (
    <View testID={marginRequiredTestIds.sideOptionSlider} onLayout={onLayout}>
      <SwitchSliderView
        tabs={[
          { ...titleColors, title: sell, colorActive: surface.fixed.negative.default },
          { ...titleColors, title: buy, colorActive: surface.fixed.positive.default },
        ]}
        initialValue={isSale ? SELL_SLIDER_POSITION : 1}
        onSelect={onTradeSelect}
        fullScreen
        sliderHeight={36}
        extraHorizontalPadding={SIDE_ROOM}
        windowWidth={room?.width ? room.width + SIDE_ROOM : undefined}
      />
    </View>
  );
};
