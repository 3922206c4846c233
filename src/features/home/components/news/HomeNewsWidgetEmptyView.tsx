/*
 * Fills the shared empty view with a picture and a translated message. The picture is hidden from
 * screen readers, so the message alone speaks for the view.
 */
import { Image, StyleSheet } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { WidgetEmptyView } from '../widget/WidgetEmptyView';
import { homeNewsTestIds } from './homeNewsTestIds';

/**
 * One picture for each kind of theme. The choice is made while drawing, so a change of theme swaps
 * them.
 */
const { NewsEmptyDarkImage, NewsEmptyLightImage } = illustrationRegistry;

/** Says that there are no news. */
export const HomeNewsWidgetEmptyView = () => (
  <WidgetEmptyView
    testID={homeNewsTestIds.empty}
    picture={
      <Image
        aria-hidden
        source={useUIKitTheme().dark ? NewsEmptyDarkImage : NewsEmptyLightImage}
        style={styles.picture}
      />
    }
    message={useStrings().homeScreen.newsWidget.empty.message}
  />
);

const styles = StyleSheet.create({ picture: { width: 64, height: 64 } });
