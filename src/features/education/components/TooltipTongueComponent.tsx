import { View } from 'react-native';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import type { EducationTooltip } from '../logic/FocusedComponent';
import { TONGUE } from '../logic/placeTooltip';

/** Without its lower side, which is a part of the tooltip. */
const SHAPE = 'M0 8L5 1.2Q6 0 7 1.2L12 8';

type TooltipTongueComponentProps = {
  side: EducationTooltip['tongueSide'];
  /** From the left, within the tooltip's border. */
  offset: number;
  color: string;
  edgeColor: string;
  testID?: string;
};

/** Points from the tooltip to its control. */
export const TooltipTongueComponent = ({
  side,
  offset,
  color,
  edgeColor,
  testID,
}: TooltipTongueComponentProps) => (
  <View
    testID={testID}
    style={{
      position: 'absolute',
      left: offset,
      // One point lies under the tooltip, so that no line shows between them.
      [side]: 1 - TONGUE.height,
      transform: side === 'bottom' ? [{ rotate: '180deg' }] : [],
      pointerEvents: 'none',
    }}
  >
    <Svg width={TONGUE.width} height={TONGUE.height}>
      <Path d={SHAPE} fill={color} />
      <Path d={SHAPE} fill="none" stroke={edgeColor} />
    </Svg>
  </View>
);
