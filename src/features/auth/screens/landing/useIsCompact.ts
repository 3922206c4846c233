import { useWindowDimensions } from 'react-native';

/** On a short screen texts and buttons move together, so that room is left for the picture. */
export const useIsCompact = (): boolean => {
  const { height, fontScale } = useWindowDimensions();
  return height / Math.max(1, fontScale) < 700;
};
