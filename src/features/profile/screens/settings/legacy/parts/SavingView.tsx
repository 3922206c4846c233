/*
 * Centres a spinner on a tinted layer, which stays for as long as the parent renders it.
 */
import { StyleSheet, View } from 'react-native';
import { Spinner } from '#/legacy-ui/components/buttons/Spinner';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Covers the screen while a setting is being saved. */
export const SavingView = ({ testID }: { testID: string }) => (
  <View testID={testID} style={useStyles().cover}>
    <Spinner />
  </View>
);

/**
 * The cover fills its parent without taking part in the layout, so nothing beneath it moves.
 */
const useStyles = makeStyles(({ theme: { opacity } }) => ({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: opacity.overlay.subtle,
  },
}));
