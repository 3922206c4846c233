import { createContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

/** What a phone's list shares with the parts of its header on the animation thread. */
export type CollapseValues = {
  offset: SharedValue<number>;
  card: SharedValue<number>;
  alert: SharedValue<number>;
  alertShrinks: SharedValue<boolean>;
  /** The height that a shrinking alert was last laid out with. */
  alertShown: SharedValue<number>;
};

export const CollapseValuesContext = createContext<CollapseValues | undefined>(undefined);
