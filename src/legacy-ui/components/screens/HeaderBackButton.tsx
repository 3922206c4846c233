/*
 * Draws one of three header buttons: a text button for "done", a cross for "close" and an arrow
 * for anything else, a missing type included. All three run the same goOn, so they differ in
 * looks, name and id but not in what a press does.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { useKit } from '#/ui-kit/KitProvider';
import { BaseButton } from '../buttons/BaseButton';
import type { LegacyIconProps } from '../icons/LegacyIcon';
import { BackLightSVG, CloseIconSVG } from '../icons/legacyIcons';
import { HeaderIcon } from './HeaderIcon';

export type HeaderBackButtonProps = {
  backButtonType?: 'arrow' | 'close' | 'done';
  /** By default the button leads back to the screen before. */
  onBackButtonPress?: () => void;
  /** These four are for the arrow. */
  backButtonTestID?: string;
  backButtonAccessibilityLabel?: string;
  backButtonIconProps?: LegacyIconProps;
  backButtonStyles?: StyleProp<ViewStyle>;
  /**
   * Only the "done" button shows it.
   */
  onDoneLoading?: boolean;
};

/**
 * Flips the arrow from left to right for languages read that way. It stands before the caller's
 * styles, so a transform among those replaces the flip instead of joining it.
 */
const mirrored = { transform: [{ scaleX: -1 }] };

export const HeaderBackButton = ({
  headerTestID,
  backButtonType,
  onBackButtonPress,
  backButtonTestID = 'backButton',
  backButtonAccessibilityLabel,
  backButtonIconProps,
  backButtonStyles,
  onDoneLoading,
}: HeaderBackButtonProps & { headerTestID: string }) => {
  const { texts, goBack } = useKit();
  // Called without arguments, so a handler never receives the press event. A given handler runs
  // instead of goBack, not before it, and has to leave the screen itself if that is wanted.
  const goOn = () => (onBackButtonPress ?? goBack)();
  if (backButtonType === 'done') {
    return (
      <BaseButton
        testID={`${headerTestID}.done`}
        buttonType="Secondary"
        buttonSize="Small"
        text={texts.done}
        loading={onDoneLoading}
        onPress={goOn}
      />
    );
  }
  if (backButtonType === 'close') {
    return (
      <HeaderIcon
        testID={`${headerTestID}.close`}
        accessibilityLabel={texts.close}
        Icon={CloseIconSVG}
        onPress={goOn}
      />
    );
  }
  return (
    <HeaderIcon
      testID={backButtonTestID}
      accessibilityLabel={backButtonAccessibilityLabel ?? texts.goBack}
      Icon={BackLightSVG}
      iconProps={backButtonIconProps}
      onPress={goOn}
      buttonStyles={[isRTL && mirrored, backButtonStyles]}
    />
  );
};
