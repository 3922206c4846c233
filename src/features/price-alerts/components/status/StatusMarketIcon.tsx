import { View } from 'react-native';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { useKit } from '#/ui-kit/KitProvider';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { ActiveStatusCircleView } from './ActiveStatusCircleView';
import { DisableStatusView } from './DisableStatusView';

type StatusMarketIconProps = {
  /** The market is open. */
  isActive?: boolean;
  /** There is no price yet. */
  isDisable?: boolean;
  size?: number;
};

/** A disc with three dots cut out of it. */
const NO_DATA =
  'M8 0a8 8 0 1 1 0 16A8 8 0 0 1 8 0ZM4.4 6.9a1.1 1.1 0 1 0 0 2.2 1.1 1.1 0 0 0 0-2.2Zm3.6 0a1.1 1.1 0 1 0 0 2.2 1.1 1.1 0 0 0 0-2.2Zm3.6 0a1.1 1.1 0 1 0 0 2.2 1.1 1.1 0 0 0 0-2.2Z';

/** Whether an instrument's market is open, beside the instrument's name. */
export const StatusMarketIcon = ({
  isActive = false,
  isDisable = false,
  size = 16,
}: StatusMarketIconProps) => {
  const { surface } = useUIKitTheme().colors;
  const { texts } = useKit();
  if (isDisable) {
    return (
      <Svg width={size} height={size} viewBox="0 0 16 16" fill={surface.tonal.bolder}>
        <Path d={NO_DATA} fillRule="evenodd" />
      </Svg>
    );
  }
  const Drawing = isActive ? ActiveStatusCircleView : DisableStatusView;
  return (
    <View accessibilityRole="image" accessibilityLabel={isActive ? texts.marketOpen : texts.marketClosed}>
      <Drawing withAnimation size={size} />
    </View>
  );
};
