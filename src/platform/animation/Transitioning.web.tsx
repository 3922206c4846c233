import { View } from 'react-native';
import type { TransitioningProps } from './Transitioning';

const CSS_NAMES = {
  backgroundColor: 'background-color',
  borderColor: 'border-color',
  maxHeight: 'max-height',
  transform: 'transform',
  width: 'width',
};

/** A box in which one property of the style glides to each new value, without the app's help. */
export const Transitioning = ({ property, durationMs = 300, style, ...props }: TransitioningProps) => {
  const transition: object = {
    transitionProperty: CSS_NAMES[property],
    transitionDuration: `${durationMs}ms`,
  };
  return <View {...props} style={[style, transition]} />;
};
