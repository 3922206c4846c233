/*
 * Shows, as a route of its own, the sheet that tells people their browser is not supported.
 * Mounting the route marks the modal as shown in the shared browser state, and unmounting it
 * clears that mark together with the wish to show it. Closing the sheet closes the route, which is
 * what sets off that cleanup.
 */
import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { BottomSheetModal } from '#/legacy-ui/components/modals/BottomSheetModal';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { useCloseRoute } from '#/modal-host/hooks/useCloseRoute';
import type { RouteParams } from '#/navigation/routeParams';
import { unsupportedBrowserActions } from '#/network/status/unsupportedBrowserState';
import { Text } from '#/platform/text/Text';
import { FailurePicture } from '../../components/FailurePicture';

/** Whichever way the user leaves it, the next failure brings it up again. */
const followRoute = () => {
  // Tied to the life of the route and not to the sheet, so going back through the navigator is
  // noticed as well as a press in the sheet.
  unsupportedBrowserActions.setModalShown(true);
  return () => {
    unsupportedBrowserActions.setModalShown(false);
    unsupportedBrowserActions.setShouldModalShow(false);
  };
};

export const UnsupportedBrowserModal = () => {
  const { params } = useRoute<RouteProp<Partial<RouteParams>, 'UnsupportedBrowserModal'>>();
  // The route may be opened without params. The default then gives ids such as
  // unsupported.browser.modal.title.
  const testID = params?.testID ?? 'unsupported.browser.modal';
  const { styles } = useTheme(stylesCreator);
  const { title, description, button } = useStrings().unsupportedBrowserErrors;
  const closeRoute = useCloseRoute();
  // The sheet is rendered only while the route has focus. A route that is covered stays mounted,
  // so its marks in the browser state remain.
  const isFocused = useIsFocused();
  // The empty list makes it run once for each mount, with its cleanup at the unmount.
  useEffect(followRoute, []);
  return (
    isFocused && (
      <BottomSheetModal
        testID={`${testID}.modal`}
        label={title}
        buttonText={button}
        onModalClosed={closeRoute}
      >
        <View style={styles.content}>
          <FailurePicture testID={`${testID}.icon`} />
          <Text testID={`${testID}.title`} accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Text testID={`${testID}.description`} style={styles.description}>
            {description}
          </Text>
        </View>
      </BottomSheetModal>
    )
  );
};

/**
 * as const keeps values such as 'center' as literal types, which the style props ask for.
 */
const stylesCreator = ({ colors, typeface }: LegacyTheme) =>
  ({
    content: { alignItems: 'center' },
    title: { ...typeface.title.m, textAlign: 'center', color: colors.text },
    description: {
      ...typeface.body.m,
      marginTop: 8,
      marginBottom: 32,
      textAlign: 'center',
      color: colors.product.text.subdued,
    },
  }) as const;
