/*
 * Lays out the fields of a price alert in a scrolling area, with the submit button fixed under it
 * and the modal for the alert's type beside them. Values and handlers live in the view model; what
 * this code adds is the order of keyboard and focus. The price field's ref is created here, passed
 * down to the field, and used to bring the user back there after the note, after the modal and on
 * submitting. Opening the modal goes the other way and waits for the keyboard first.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import { PrimaryBrandButton } from '#/legacy-ui/components/buttons/PrimaryBrandButton';
import { useStrings } from '#/localisation/useStrings';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import { afterKeyboard } from '#/platform/keyboard/afterKeyboard';
import { resumeTyping } from '#/platform/keyboard/resumeTyping';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { CreatePriceAlertViewModel } from '../../view-models/editor/CreatePriceAlertViewModel';
import { EditPriceTextView } from './parts/EditPriceTextView';
import { NoteInputView } from './parts/NoteInputView';
import { PercentageListView } from './parts/PercentageListView';
import { PriceAlertTypeButton } from './parts/PriceAlertTypeButton';
import { PriceAlertTypeModal } from './parts/PriceAlertTypeModal';
import { SliderTradeSideView } from './parts/SliderTradeSideView';
import { priceAlertScreenTestIds as testIds } from './priceAlertScreenTestIds';

type PriceAlertFormViewProps = { viewModel: CreatePriceAlertViewModel; isEditing: boolean };

/** The fields of an alert over the button that sends it. The user begins and ends in the price. */
export const PriceAlertFormView = observer(({ viewModel, isEditing }: PriceAlertFormViewProps) => {
  const styles = useStyles();
  const { createAlertButtonLabel, updateAlertButtonLabel } = useStrings().priceAlerts.actions;
  const { inputRef: priceRef } = useTextInputAutoFocusOnTransitionEnd();
  const scrollRef = useRef<ScrollViewInstance>(null);
  const bringFieldIntoSight = useFocusedFieldInSight(scrollRef);
  const isKeyboardUp = useKeyboardHeight() > 0;
  const { isLoading, isRepeatable } = viewModel;

  // The function that calls off the pending wait for the keyboard, or undefined before the first
  // press. It sits in a ref because changing it needs no redraw.
  const stopWaiting = useRef<() => void>(undefined);
  // The ref is read when the form goes away, not when it appears, so the latest wait is the one
  // called off. Without this the modal could be asked to open after its form has gone.
  useEffect(() => () => stopWaiting.current?.(), []);
  // A second press while the first still waits calls the first one off, so one press at most is
  // left to open the modal.
  const openTypes = () => {
    stopWaiting.current?.();
    stopWaiting.current = afterKeyboard(viewModel.onOpenAlertTypeModal);
  };

  // Reads the ref at the moment of the call, since the field is not yet attached when this
  // function is made.
  const returnToPrice = () => resumeTyping(priceRef.current);
  // Focus goes to the price before the sending starts, because the fields stop being editable
  // while the view model is loading. The step after the wait is skipped if the submission throws.
  const submit = async () => {
    returnToPrice();
    await viewModel.onSubmitPriceAlert();
    // Read from the view model after the wait, not from a copy taken during render, which would
    // still hold the state from before sending. When the alert is done, focus is left alone;
    // otherwise the user is put back in the price to correct it.
    if (!viewModel.isDone) returnFocus(priceRef.current);
  };

  // Taps count at once while the keyboard is up, as the scroll areas are told to let them through.
  // A field is brought into sight on two occasions: when focus reaches it, which bubbles up to the
  // inner view, and when the scroll area changes its size, as it may when the keyboard takes room.
  // The button stands outside the scroll area and so does not scroll away.
  return (
    <>
      <ScrollView
        ref={scrollRef}
        keyboardShouldPersistTaps="always"
        onLayout={bringFieldIntoSight}
        style={styles.area}
      >
        <View onFocus={bringFieldIntoSight} style={styles.content}>
          <SliderTradeSideView viewModel={viewModel} />
          <EditPriceTextView viewModel={viewModel} inputRef={priceRef} />
          <PriceAlertTypeButton
            isRepeatable={isRepeatable}
            onPressAlertType={openTypes}
            loading={isLoading}
          />
          <PercentageListView viewModel={viewModel} />
          <View style={styles.sides}>
            <NoteInputView
              valueStore={viewModel.noteInputStore}
              maximumCharacters={viewModel.maximumNoteCharacters}
              onFinishEditing={returnToPrice}
              disabled={isLoading}
            />
          </View>
        </View>
      </ScrollView>
      <View style={[styles.footer, isKeyboardUp && styles.overKeyboard]}>
        <PrimaryBrandButton
          testID={testIds.submitButton}
          title={isEditing ? updateAlertButtonLabel : createAlertButtonLabel}
          isLoading={isLoading}
          disabled={viewModel.isDisabledSubmitButton}
          onPress={submit}
        />
      </View>
      <PriceAlertTypeModal
        visible={viewModel.alertTypeModalVisible}
        isRepeatable={isRepeatable}
        onSelectOneTimeAlertMode={viewModel.onSelectOneTimeAlertMode}
        onSelectRecurringAlertMode={viewModel.onSelectRecurringAlertMode}
        onDismissAlertModeModal={viewModel.onDismissAlertTypeModal}
        onGone={returnToPrice}
      />
    </>
  );
});

/**
 * With the keyboard down the footer adds the bottom inset, so an inset of 34 gives 34 plus
 * spacing[8]. With it up the inset lies behind the keyboard, and overKeyboard, which comes later
 * in the style array and therefore wins, leaves spacing[8] alone.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  area: { flex: 1 },
  content: { gap: spacing[24], paddingVertical: spacing[16] },
  sides: { paddingHorizontal: spacing[16] },
  footer: {
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom + spacing[8],
  },
  overKeyboard: { paddingBottom: spacing[8] },
}));
