/*
 * Shows a full-screen offer to join or to log in, with words and buttons over a picture. The
 * component decides nothing about signing in: its texts come in through props, and each press goes
 * straight out through a callback. Its one piece of state is its own measured size, from which the
 * picture gets its place, so the picture follows a first layout while the rest is there from the
 * first render.
 */
import { useState } from 'react';
import { type LayoutRectangle, ScrollView, View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { HeaderIcon } from '#/legacy-ui/components/screens/HeaderIcon';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { colorPalette } from '#/ui-kit/tokens/colorPalette';
import { LandingPictureView } from '../landing/pictures/LandingPictureView';

const { midnight } = colorPalette;

/** The picture lies between the words in the middle and the buttons. */
const TEXT_SHARE = 0.55;
/**
 * Taken off the measured height, not measured from the buttons, so it has to be kept in step with
 * their number, size and padding. In a view 800 high the picture gets top 440 (800 × 0.55) and
 * bottom 640 (800 − 160).
 */
const BUTTONS_HEIGHT = 160;

type LoginInterceptViewProps = {
  title: string;
  subtitle?: string;
  texts: Pick<StringTable['loginModal'], 'joinNow' | 'login'>;
  /**
   * Reaches the log-in button alone. Joining and closing get no sign of it here.
   */
  isLoading: boolean;
  onClose: () => void;
  onJoin: () => void;
  onLogIn: () => void;
};

export const LoginInterceptView = ({
  title,
  subtitle,
  texts,
  isLoading,
  onClose,
  onJoin,
  onLogIn,
}: LoginInterceptViewProps) => {
  const styles = useStyles();
  const kit = useKit();
  // Undefined until a layout has been reported, and the picture is left out until then, since its
  // numbers all derive from this.
  const [size, setSize] = useState<LayoutRectangle>();
  // The picture comes before the Screen among the children, so it is drawn beneath the words and
  // the buttons.
  return (
    <View style={styles.screen} onLayout={whenLaidOut(setSize)}>
      {size && (
        <LandingPictureView
          picture="markets"
          width={size.width}
          height={size.height}
          top={size.height * TEXT_SHARE}
          bottom={size.height - BUTTONS_HEIGHT}
        />
      )}
      <Screen systemBarStyle="light">
        <View style={styles.content}>
          <View style={styles.header}>
            <HeaderIcon
              testID="loginModal.closeButton"
              accessibilityLabel={kit.texts.close}
              Icon={CloseIconSVG}
              fillSecondary={midnight.white}
              onPress={onClose}
            />
          </View>
          <ScrollView contentContainerStyle={styles.texts}>
            <TextView preset="Heading/XL" align="center" accessibilityRole="header" style={styles.text}>
              {title}
            </TextView>
            {subtitle && (
              <TextView preset="Label/SM" align="center" style={styles.text}>
                {subtitle}
              </TextView>
            )}
          </ScrollView>
          <View style={styles.buttons}>
            <BaseButton
              testID="loginModal.buttons.joinNow"
              buttonSize="Large"
              text={texts.joinNow}
              onPress={onJoin}
            />
            <BaseButton
              testID="loginModal.buttons.login"
              buttonType="PrimaryOnBlue"
              buttonSize="Large"
              text={texts.login}
              loading={isLoading}
              onPress={onLogIn}
            />
          </View>
        </View>
      </Screen>
    </View>
  );
};

/**
 * With flexGrow and centring, short texts sit in the middle of the space between the header and
 * the buttons, while long ones outgrow it and scroll.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  screen: { flex: 1, backgroundColor: colorPalette.grey[1000] },
  content: { flex: 1, padding: spacing[16] },
  header: { flexDirection: 'row' },
  texts: { flexGrow: 1, justifyContent: 'center', gap: spacing[32], paddingVertical: spacing[16] },
  text: { color: midnight.white },
  buttons: { gap: spacing[8], paddingBottom: spacing[8] },
}));
