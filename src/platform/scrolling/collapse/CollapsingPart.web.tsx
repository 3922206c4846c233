import { View } from 'react-native';
import type { CollapsingPartProps } from './CollapsingPart';
import { usePartRef } from './usePartRef.web';

/** Fades as the `CollapsingList` around it scrolls. While it cannot be seen, nothing in it can be reached. */
export const CollapsingPart = ({ part, ...props }: CollapsingPartProps) => (
  <View {...props} ref={usePartRef(part)} />
);
