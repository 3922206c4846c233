import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { useOpenings } from '../one-tap/useOpenings';
import { TradePreferencesComponent } from './TradePreferencesComponent';
import { tradePreferencesTestIds } from './tradePreferencesTestIds';

type TradePreferencesModalViewProps = {
  bottomSheetIsVisible: boolean;
  onDismissModal: () => void;
  /** The screen that opens the sheet, as analytics call it. */
  location: string;
};

/** Where the user chooses quick trade and one-tap trading. It always opens with what is stored. */
export const TradePreferencesModalView = ({
  bottomSheetIsVisible,
  onDismissModal,
  location,
}: TradePreferencesModalViewProps) => {
  const { title } = useStrings().instrumentScreen.tradePreferences;
  const opening = useOpenings(bottomSheetIsVisible);
  return (
    <BottomSheetView
      testID={tradePreferencesTestIds.modal}
      visible={bottomSheetIsVisible}
      onClose={onDismissModal}
      headerTitle={title}
      bottomInset={0}
    >
      <TradePreferencesComponent
        key={opening}
        isShown={bottomSheetIsVisible}
        onSuccess={onDismissModal}
        onCancel={onDismissModal}
        location={location}
      />
    </BottomSheetView>
  );
};
