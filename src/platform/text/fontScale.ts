import { PixelRatio } from 'react-native';

/** The text size that the user chose in the system's settings: 1 by default, larger for larger text. */
export const getFontScale = (): number => PixelRatio.getFontScale();
