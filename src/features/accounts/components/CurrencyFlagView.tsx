import { View } from 'react-native';
import { Circle, Path, Svg } from '#/platform/drawing/vectorShapes';
import { currencyFlags, neutralFlag } from './currencyFlags';

type CurrencyFlagViewProps = { currency: string; size?: number; testID?: string };

// Keeps white and dark flags apart from the ground in both appearances.
const RIM = '#8A9DBA66';

/** The round flag of a currency. Screen readers pass over it. */
export const CurrencyFlagView = ({ currency, size = 24, testID }: CurrencyFlagViewProps) => (
  <View
    aria-hidden
    testID={testID}
    style={{ width: size, height: size, borderRadius: size / 2, overflow: 'hidden' }}
  >
    <Svg width={size} height={size} viewBox="0 0 24 24">
      {(currencyFlags.get(currency.toUpperCase()) ?? neutralFlag).map(([color, path, lineWidth]) => (
        <Path
          key={color + path}
          d={path}
          fill={lineWidth ? 'none' : color}
          stroke={lineWidth ? color : 'none'}
          strokeWidth={lineWidth}
        />
      ))}
      <Circle cx={12} cy={12} r={11.7} fill="none" stroke={RIM} strokeWidth={0.6} />
    </Svg>
  </View>
);
