/*
 * Fills the place of a screen that failed, with a message and, where there is somewhere to go, a
 * button that leads back. Both exported views pass their props to a message view and share
 * `PlaceOfScreen` for the layout and the button.
 */
import { useNavigation } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { FailedPartView } from '#/ui-kit/components/failures/FailedPartView';
import type { FallbackProps } from '#/ui-kit/components/failures/FailureBoundary';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { UnloadedPartView, type UnloadedViewProps } from './UnloadedPartView';

const PlaceOfScreen = ({ children }: PropsWithChildren) => {
  const styles = useStyles();
  const { goBack, texts } = useKit();
  // The hook stands first in its condition, so it runs on every drawing, as React demands.
  // `canGoBack` also asks the parent navigators, so the first screen of an inner stack can still
  // show the button.
  return (
    <View style={styles.screen}>
      {children}
      {useNavigation().canGoBack() && (
        <ButtonView size="sm" variant="outline" text={texts.goBack} onPress={goBack} />
      )}
    </View>
  );
};

/** In place of a screen that cannot be drawn. The others stay as they are. */
export const FailedScreenView = (props: FallbackProps) => (
  <PlaceOfScreen>
    <FailedPartView {...props} />
  </PlaceOfScreen>
);

/** In place of a screen that cannot be loaded. */
export const UnloadedScreenView = (props: UnloadedViewProps) => (
  <PlaceOfScreen>
    <UnloadedPartView {...props} />
  </PlaceOfScreen>
);

const useStyles = makeStyles(({ theme: { colors } }) => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.primary,
  },
}));
