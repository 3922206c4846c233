import { Path, Svg } from '#/platform/vectorShapes';
import { LOGO } from '../../../assets/logo';

export const Logo = () => (
  <Svg
    width={LOGO.width}
    height={LOGO.height}
    viewBox={`0 0 ${LOGO.width} ${LOGO.height}`}
    data-testid="logo"
  >
    {LOGO.shapes.map((shape) => (
      <Path key={shape.fill} {...shape} />
    ))}
  </Svg>
);
