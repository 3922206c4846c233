/*
 * Puts a question in a bottom sheet of the newer kit, with up to two buttons to answer it. The
 * owner holds the open state: `isShowing` goes down to the sheet, and wishes to close it come back
 * through `closeModal`. Presses on both buttons pass through a tap guard that follows `isShowing`,
 * so a double tap acts once and a tap on a leaving sheet does nothing. The primary action does not
 * close the sheet by itself.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import type { ButtonVariant } from '#/ui-kit/components/buttons/buttonStyles';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { TextPreset } from '#/ui-kit/components/text/textStyles';
import { useKit } from '#/ui-kit/KitProvider';
import { spacing } from '#/ui-kit/tokens/layout';
import { useTapGuard } from './useTapGuard';

export type ConfirmationModalProps = {
  /**
   * Left out, it counts as closed.
   */
  isShowing?: boolean;
  /**
   * A request only: the sheet stays until the owner turns `isShowing` false.
   */
  closeModal: () => void;
  onModalHide?: () => void;
  /** Only its owner can close the sheet meanwhile. */
  isLocked?: boolean;
  /** The sheet takes no touch until it has been open for a moment without one. */
  isShielded?: boolean;
  title?: string;
  headerTitlePreset?: TextPreset;
  titleStyles?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyles?: StyleProp<TextStyle>;
  /** For the block around the description. */
  contentStyles?: StyleProp<ViewStyle>;
  /**
   * Drawn between the description and the buttons.
   */
  children?: ReactNode;
  /**
   * The primary button needs both this title and `onPrimaryButtonClick`. With only one of them it
   * is not drawn.
   */
  primaryButtonTitle?: string;
  /**
   * Nothing here closes the sheet after it, so the owner does that, at once or when its work is
   * done.
   */
  onPrimaryButtonClick?: () => void;
  primaryButtonVariant?: ButtonVariant;
  primaryButtonStyles?: StyleProp<ViewStyle>;
  /**
   * Concerns the primary button alone. The secondary one can still be pressed meanwhile, unless
   * `isLocked` is set too.
   */
  isLoading?: boolean;
  isPrimaryButtonDisabled?: boolean;
  /**
   * Without it there is no secondary button, even if `onSecondaryButtonClick` is given.
   */
  secondaryButtonTitle?: string;
  /** By default the button closes the sheet. */
  onSecondaryButtonClick?: () => void;
  secondaryButtonStyles?: StyleProp<ViewStyle>;
  containerStyles?: StyleProp<ViewStyle>;
  modalBackgroundColor?: string;
  /** How the sheet is reported while it is shown. */
  screenId?: string;
  /**
   * Goes to the kit's `ScreenView` together with `screenId`.
   */
  location?: string;
  /**
   * Also the prefix for the parts: by default the primary button is
   * `confirmationModal.primary.button`. The sheet and its body both receive the plain value.
   */
  testID?: string;
};

// Its one line names what is at stake, so it shrinks before it is cut.
const WHOLE_TITLE = { adjustsFontSizeToFit: true, minFontSize: 12 };

/** Asks before something is done that cannot be undone. */
export const ConfirmationModal = ({
  isShowing = false,
  closeModal,
  onModalHide,
  isLocked,
  isShielded,
  title,
  headerTitlePreset,
  titleStyles,
  description,
  descriptionStyles,
  contentStyles,
  children,
  primaryButtonTitle,
  onPrimaryButtonClick,
  primaryButtonVariant = 'negative',
  primaryButtonStyles,
  isLoading,
  isPrimaryButtonDisabled,
  secondaryButtonTitle,
  onSecondaryButtonClick = closeModal,
  secondaryButtonStyles,
  containerStyles,
  modalBackgroundColor,
  screenId,
  location,
  testID = 'confirmationModal',
}: ConfirmationModalProps) => {
  // The component comes from the kit's provider, so how a screen is reported is decided there and
  // not in this sheet.
  const { ScreenView } = useKit();
  // The guard has to know `isShowing`, because the buttons can still be drawn while the sheet
  // leaves and a late tap must not reach a handler. While the sheet is open it also holds back the
  // second of two quick taps, even if the owner is slow to close it.
  const guardTap = useTapGuard(isShowing);
  return (
    <BottomSheetView
      testID={testID}
      visible={isShowing}
      onClose={closeModal}
      onDismiss={onModalHide}
      isLocked={isLocked}
      isShielded={isShielded}
      headerTitle={title}
      headerTitlePreset={headerTitlePreset}
      headerTitleStyle={titleStyles}
      headerTitleProps={WHOLE_TITLE}
      containerStyle={containerStyles}
      modalBackgroundColor={modalBackgroundColor}
      bottomInset={0}
    >
      <View testID={testID} style={styles.body}>
        <ScreenView screenId={screenId} location={location} />
        {!!description && (
          <View style={[styles.content, contentStyles]}>
            <TextView
              testID={`${testID}.description`}
              preset="Body/MD"
              color="secondary"
              align="center"
              style={[styles.description, descriptionStyles]}
            >
              {description}
            </TextView>
          </View>
        )}
        {children}
        {!!primaryButtonTitle && onPrimaryButtonClick && (
          <ButtonView
            testID={`${testID}.primary.button`}
            isFullWidth
            size="lg"
            variant={primaryButtonVariant}
            text={primaryButtonTitle}
            loading={isLoading}
            disabled={isPrimaryButtonDisabled}
            onPress={() => guardTap(onPrimaryButtonClick)}
            style={primaryButtonStyles}
          />
        )}
        {!!secondaryButtonTitle && (
          <ButtonView
            testID={`${testID}.secondary.button`}
            isFullWidth
            size="lg"
            variant="outline"
            text={secondaryButtonTitle}
            disabled={isLocked}
            onPress={() => guardTap(onSecondaryButtonClick)}
            style={secondaryButtonStyles}
          />
        )}
      </View>
    </BottomSheetView>
  );
};

/**
 * The gap falls only between blocks that are drawn, so a missing description or button leaves no
 * hole. The description's own margin comes on top of it.
 */
const styles = {
  body: { gap: spacing[8] },
  content: { width: '90%', alignSelf: 'center' },
  description: { marginBottom: spacing[8] },
} as const;
