/*
 * Shows a picture from the registry that suits the theme, hidden from screen readers.
 */
import { Image, StyleSheet } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { illustrationRegistry } from './illustrationRegistry';

const { SettingsErrorDarkImage, SettingsErrorLightImage } = illustrationRegistry;

/** Stands over the message of a list that does not work. */
export const SettingsErrorPicture = ({ testID }: { testID?: string }) => (
  <Image
    aria-hidden
    testID={testID}
    source={useUIKitTheme().dark ? SettingsErrorDarkImage : SettingsErrorLightImage}
    style={styles.picture}
  />
);

/**
 * The box keeps this size whichever of the two pictures is shown, so a change of theme moves
 * nothing around it.
 */
const styles = StyleSheet.create({ picture: { width: 64, height: 64 } });
