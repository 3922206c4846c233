/*
 * Covers the app with a tinted modal layer and a message while calls are being refused. The view
 * model decides whether the message also offers a button for contact; the wording of the title
 * follows the same flag. Nothing in here can close the layer: it goes when the component that
 * renders it stops doing so.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { ModalLevel } from '#/platform/modals/ModalLevel';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import type { RateLimitOverlayViewModel } from '../view-models/RateLimitOverlayViewModel';

type RateLimitOverlayViewProps = {
  vm: Pick<RateLimitOverlayViewModel, 'showContactButton' | 'onPressContactButton'>;
};

/**
 * The layer wants a handler for Escape. This one does nothing, so the key leaves the lock in
 * place.
 */
const ignore = () => {};

/** A tint over everything that takes all taps. */
export const RateLimitOverlayView = observer(({ vm }: RateLimitOverlayViewProps) => {
  const styles = useStyles();
  const texts = useStores().localeStore.strings.errors.rateLimit;
  // Read once for both uses, so the title that speaks of contact and the button come and go
  // together.
  const { showContactButton } = vm;
  return (
    <ModalLayer isOpen onEscape={ignore} label={texts.title} level={ModalLevel.Cover}>
      <View testID="rate-limit-overlay.container" style={styles.tint}>
        <View style={styles.distance} />
        <View style={styles.message}>
          <TextView
            testID="rate-limit-overlay.title"
            align="center"
            accessibilityLiveRegion="polite"
            style={styles.title}
          >
            {showContactButton ? texts.titleContact : texts.title}
          </TextView>
          {showContactButton && (
            <BaseButton
              testID="rate-limit-overlay.contact-button"
              text={texts.contactButton}
              onPress={vm.onPressContactButton}
              textColor={styles.buttonText}
              buttonStyles={styles.button}
            />
          )}
        </View>
      </View>
    </ModalLayer>
  );
});

/**
 * Built from the theme and the safe paddings, so the message keeps clear of the screen's insets
 * while the tint still fills the layer.
 */
const useStyles = makeStyles(({ theme, safePaddings }) => {
  const { colors, dark, opacity, radius, spacing } = theme;
  // The tint is dark in both themes.
  const text = dark ? colors.text : colors.text.inverse;
  // The distance above the message is 280 where there is room and takes the whole shortage where
  // there is not, since views do not shrink by default. With a message 200 high, 600 of free
  // height leaves it at 280, while 400 is 80 too little and brings it down to 200.
  return {
    tint: {
      flex: 1,
      alignItems: 'center',
      paddingTop: safePaddings.paddingTop,
      paddingBottom: safePaddings.paddingBottom,
      paddingHorizontal: spacing[32],
      backgroundColor: opacity.overlay.default,
    },
    /** Gives way on low screens. */
    distance: { flexBasis: 280, flexShrink: 1 },
    /** Prices would shine through the words. */
    message: {
      alignItems: 'center',
      gap: spacing[16],
      padding: spacing[24],
      borderRadius: radius.md,
      backgroundColor: colorPalette.midnight[850],
    },
    title: { color: text.secondary },
    button: { borderRadius: radius.sm },
    buttonText: text.primary,
  };
});
