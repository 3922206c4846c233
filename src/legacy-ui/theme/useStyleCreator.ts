/*
 * Turns one of the two colour sets into plain style objects, without needing a theme provider. A
 * phone that reports no scheme gets the light set, as anything but `dark` does.
 */
import { useColorScheme } from 'react-native';
import { type LegacyColorSet, legacyDarkTheme, legacyLightTheme } from './legacyColors';
import { typeface } from './legacyTypeface';

const createStyles = ({ product }: LegacyColorSet) => {
  // Kept apart so that the pressed style can spread it and replace the background alone; the
  // button then keeps its size while pressed.
  const button = {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 4,
    backgroundColor: product.button.primary.default,
  };
  // Values after a typeface spread override it, as `lineHeight` does. `as const` keeps words such
  // as `center` as literal types, which style props expect instead of a plain string.
  return {
    main: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: product.background.base,
    },
    image: { width: 160, height: 160, backgroundColor: product.placeholder.card },
    message: {
      ...typeface.title.m,
      marginTop: 24,
      marginBottom: 32,
      lineHeight: 24,
      textAlign: 'center',
      color: product.text.strong,
    },
    button,
    buttonPressed: { ...button, backgroundColor: product.button.primary.hover },
    buttonText: { ...typeface.label.m, lineHeight: 20, color: product.button.text.strong },
  } as const;
};

/** The styles of the screen that is left when the app cannot be drawn. They follow the phone, not the theme store. */
export const useStyleCreator = () =>
  createStyles(useColorScheme() === 'dark' ? legacyDarkTheme : legacyLightTheme);
