/*
 * Lays out the deposit form: the amount, the funding method, the resulting fee, total and arrival,
 * and the confirm button. Values are read from the view model during an observed render, and input
 * goes back through its handlers, so amounts and rules are not worked out here. What the form does
 * own is the play between keyboard and method sheet: the sheet's opening is handed to
 * afterKeyboard, and typing is resumed once the sheet has gone. The same input ref serves the
 * autofocus, a press on the area around the amount, and that return to typing.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { PrimaryBrandButton } from '#/legacy-ui/components/buttons/PrimaryBrandButton';
import { ErrorMessageWithIconView } from '#/legacy-ui/components/numeric-stepper/ErrorMessageWithIconView';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { afterKeyboard } from '#/platform/keyboard/afterKeyboard';
import { resumeTyping } from '#/platform/keyboard/resumeTyping';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { QuickDepositViewModel } from '../../../view-models/QuickDepositViewModel';
import { quickDepositScreenTestIds as testIds } from '../quickDepositScreenTestIds';
import { DepositAmountInputView } from './DepositAmountInputView';
import { FundingMethodChipView } from './FundingMethodChipView';
import { FundingMethodSelectorModal } from './FundingMethodSelectorModal';

/**
 * An undefined value means not known yet and is drawn as a skeleton. An empty string would count
 * as a value, which is why the fee row is left out by its caller when there is no text for it.
 */
type DetailViewProps = { label: string; value: string | undefined; testID: string };

/**
 * One line of the details, with the label on the left and the figure on the right. The test ID
 * sits on the figure, so it cannot be found while the skeleton stands in its place.
 */
const DetailView = ({ label, value, testID }: DetailViewProps) => {
  const styles = useStyles();
  return (
    <View style={styles.detail}>
      <TextView preset="Body/SM" color="secondary" style={styles.label}>
        {label}
      </TextView>
      {value === undefined ? (
        <SkeletonView width={56} height={20} style={styles.unknown} />
      ) : (
        <NumberView testID={testID} value={value} style={styles.value} />
      )}
    </View>
  );
};

/** How much, by which way, and what it comes to. */
export const QuickDepositFormView = observer(({ viewModel }: { viewModel: QuickDepositViewModel }) => {
  // The styles come from one hook that DetailView calls too, so a change to a shared entry reaches
  // both components.
  const styles = useStyles();
  const texts = useStrings().quickDeposit;
  const { inputRef } = useTextInputAutoFocusOnTransitionEnd();
  // Decides the bottom padding of the footer. Any height above 0 counts as an open keyboard.
  const isKeyboardUp = useKeyboardHeight() > 0;
  // These are read in the body of the observer, so a change of loading state or method renders the
  // form again, and with it the chip, the details and the button.
  const { isConfirmLoading, isInitialLoading, selectedFundingMethod } = viewModel;

  // Holds the function that afterKeyboard returned for the latest press. A ref suits it, as
  // changing it needs no new render.
  const stopWaiting = useRef<() => void>(undefined);
  // The ref is read when the form unmounts, not when the effect is set up, so it is the latest
  // wait that gets called off. Without this the sheet could be opened in the view model after the
  // form has left.
  useEffect(() => () => stopWaiting.current?.(), []);
  // An earlier wait is called off before a new one starts, so pressing the chip twice leaves one
  // pending opening, not two.
  const openMethods = () => {
    stopWaiting.current?.();
    stopWaiting.current = afterKeyboard(viewModel.onOpenFundingModal);
  };

  // The footer and the sheet are siblings of the scroll area, so the button stays in place while
  // the content scrolls. While loading, the details are shown with skeletons; the text about
  // having no methods appears once loading is over and there is still no selected method.
  return (
    <>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.area}
        contentContainerStyle={styles.content}
      >
        <Pressable accessible={false} onPress={() => inputRef.current?.focus()} style={styles.amount}>
          <DepositAmountInputView
            currencySymbol={viewModel.currencySymbol}
            formattedAmount={viewModel.formattedAmount}
            placeholder={texts.amountPlaceholder}
            onChangeAmount={viewModel.onChangeAmount}
            onFocus={viewModel.amountInputStore.focus}
            onBlur={viewModel.amountInputStore.blur}
            isConfirmLoading={isConfirmLoading}
            inputRef={inputRef}
          />
          <View style={styles.message}>
            {viewModel.amountError && (
              <ErrorMessageWithIconView testID={testIds.amountError} message={viewModel.amountError} />
            )}
          </View>
        </Pressable>
        <FundingMethodChipView
          logoUrl={selectedFundingMethod?.logo}
          label={
            selectedFundingMethod
              ? viewModel.getFundingMethodDisplayName(selectedFundingMethod)
              : texts.select
          }
          isLoading={isInitialLoading}
          disabled={isConfirmLoading || !selectedFundingMethod}
          onPress={openMethods}
        />
        {isInitialLoading || selectedFundingMethod ? (
          <View style={styles.details}>
            {!!viewModel.formattedFee && (
              <DetailView testID={testIds.fee} label={texts.fee} value={viewModel.formattedFee} />
            )}
            <DetailView
              testID={testIds.total}
              label={texts.youllDeposit}
              value={viewModel.formattedTotalDeposit}
            />
            <DetailView
              testID={testIds.arrival}
              label={texts.estArrival}
              value={viewModel.estimatedArrival}
            />
          </View>
        ) : (
          <TextView preset="Body/SM" color="secondary" align="center">
            {texts.noMethods}
          </TextView>
        )}
      </ScrollView>
      <View style={[styles.footer, isKeyboardUp && styles.overKeyboard]}>
        <PrimaryBrandButton
          testID={testIds.confirmButton}
          title={texts.confirm}
          isLoading={isConfirmLoading}
          disabled={viewModel.isConfirmDisabled}
          onPress={viewModel.onConfirm}
        />
      </View>
      <FundingMethodSelectorModal
        visible={viewModel.fundingModalVisible}
        onDismiss={viewModel.onCloseFundingModal}
        onGone={() => resumeTyping(inputRef.current)}
        methods={viewModel.fundingMethods}
        selectedMethod={selectedFundingMethod}
        getDisplayName={(method) => viewModel.getFundingMethodDisplayName(method)}
        onSelect={viewModel.onSelectFundingMethod}
      />
    </>
  );
});

/**
 * The later style wins, so overKeyboard replaces the footer's bottom padding. With a safe padding
 * of 34 and a spacing of 8, the footer has 42 below the button at rest and 8 over the keyboard.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface }, safePaddings }) => ({
  area: { flex: 1 },
  content: { gap: spacing[24], paddingHorizontal: spacing[16], paddingBottom: spacing[16] },
  amount: { minHeight: 144, justifyContent: 'center' },
  // Its room is kept, so that the amount stays where it is.
  message: { minHeight: 18, alignItems: 'center' },
  details: { gap: spacing[16], paddingHorizontal: spacing[4] },
  detail: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[16] },
  label: { flexShrink: 1 },
  unknown: { borderRadius: radius.xs },
  value: { ...typeface.label.sm, color: colors.text.primary },
  footer: {
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom + spacing[8],
  },
  overKeyboard: { paddingBottom: spacing[8] },
}));
