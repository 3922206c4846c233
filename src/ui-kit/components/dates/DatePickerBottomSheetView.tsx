import { BottomSheetView } from '../sheets/BottomSheetView';
import { DatePickerView, type DatePickerViewProps } from './DatePickerView';

export type DatePickerBottomSheetViewProps = DatePickerViewProps & {
  visible: boolean;
  /** The user closed the sheet. */
  onCancel: () => void;
  confirmButtonText: string;
  confirmButtonPress: () => void;
  resetButtonText: string;
  resetButtonPress: () => void;
};

/** A date picker in a sheet, with a button that confirms the date and one that resets it. */
export const DatePickerBottomSheetView = ({
  visible,
  onCancel,
  confirmButtonText,
  confirmButtonPress,
  resetButtonText,
  resetButtonPress,
  ...props
}: DatePickerBottomSheetViewProps) => {
  const { testID, selectorType, isMonthYearSelectorVisible, yearPickerEnabled } = props;
  const hasWheels = selectorType === 'monthAndYear';
  // The wheels bring buttons of their own.
  const hasButtons = !(hasWheels && isMonthYearSelectorVisible);
  return (
    <BottomSheetView
      testID={testID && `${testID}.bottomSheet`}
      visible={visible}
      onClose={onCancel}
      enableContentPanningGesture={!hasWheels && !yearPickerEnabled}
      bottomInset={0}
      primaryButton={hasButtons ? { text: confirmButtonText, onPress: confirmButtonPress } : undefined}
      secondaryButton={hasButtons ? { text: resetButtonText, onPress: resetButtonPress } : undefined}
    >
      <DatePickerView {...props} />
    </BottomSheetView>
  );
};
