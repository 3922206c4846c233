import { View } from 'react-native';
import { testProps } from '#/platform/controls/testProps';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { LOGO } from '../../../assets/logo';

export const Logo = () => (
  <View {...testProps('logo')}>
    <Svg width={LOGO.width} height={LOGO.height} viewBox={`0 0 ${LOGO.width} ${LOGO.height}`}>
      {LOGO.shapes.map((shape) => (
        <Path key={shape.fill} {...shape} />
      ))}
    </Svg>
  </View>
);
