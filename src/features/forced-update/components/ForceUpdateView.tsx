/*
 * Draws the full-screen message for a retired build: a picture, a heading, an explanation and one
 * button. It holds no state and decides nothing. The texts come from the locale store, the picture
 * follows the theme, and a press goes straight to the callback of the caller.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from '#/legacy-ui/illustrations/ListRetrievingErrorsLight';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const PICTURE_SIZE = 120;

type ForceUpdateViewProps = { onPressUpdate: () => void; style?: StyleProp<ViewStyle> };

/** All that a retired build shows. */
export const ForceUpdateView = observer(({ onPressUpdate, style }: ForceUpdateViewProps) => {
  const styles = useStyles();
  const { dark } = useUIKitTheme();
  const { forceUpdate } = useStores().localeStore.strings;
  // Chosen on each render, so a change of the theme swaps the picture too. The capital letter is
  // needed: JSX takes a lower-case name for a built-in element.
  const Picture = dark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight;
  return (
    <View style={[styles.screen, style]}>
      <Picture width={PICTURE_SIZE} height={PICTURE_SIZE} />
      <TextView preset="Heading/XL" align="center" accessibilityRole="header">
        {forceUpdate.title}
      </TextView>
      <TextView color="secondary" align="center">
        {forceUpdate.description}
      </TextView>
      <BaseButton buttonSize="Large" text={forceUpdate.buttonUpdate} onPress={onPressUpdate} />
    </View>
  );
});

/**
 * The view pads itself by the safe areas at top and bottom. The content is centred in what is left
 * between them, while the background still reaches the edges.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[24],
    paddingHorizontal: spacing[32],
    paddingTop: safePaddings.paddingTop,
    paddingBottom: safePaddings.paddingBottom,
    backgroundColor: colors.surface.primary,
  },
}));
