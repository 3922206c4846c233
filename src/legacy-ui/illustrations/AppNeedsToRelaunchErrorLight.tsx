import { Circle, G, Path, Rect } from '#/platform/vectorShapes';
import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import { Illustration, type IllustrationProps } from './Illustration';

const { blue, neutral, red } = colorPalette;

/** A phone about to start again. */
export const AppNeedsToRelaunchErrorLight = (props: IllustrationProps) => (
  <Illustration size={160} {...props}>
    <Circle cx={80} cy={80} r={74} fill={blue[200]} />
    <G transform="rotate(-8 80 80)">
      <Rect
        x={50}
        y={26}
        width={60}
        height={108}
        rx={14}
        fill={neutral[0]}
        stroke={blue[600]}
        strokeWidth={7}
      />
      <Path
        d="M74 39h12M96.9 90.2A18 18 0 1 1 92.7 71.3L99 77.6M99 66v11.6H87.4"
        stroke={blue[600]}
        strokeWidth={6}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </G>
    <Circle cx={104} cy={34} r={16} fill={red[500]} stroke={blue[200]} strokeWidth={6} />
    <Path d="M104 27v7M104 41h.01" stroke={neutral[0]} strokeWidth={5} strokeLinecap="round" />
  </Illustration>
);
