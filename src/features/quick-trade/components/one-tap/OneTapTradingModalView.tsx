import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { OneTapTradingModalComponent } from './OneTapTradingModalComponent';
import { oneTapTradingTestIds } from './oneTapTradingTestIds';
import { useOpenings } from './useOpenings';

type OneTapTradingModalViewProps = {
  bottomSheetIsVisible: boolean;
  onDismissModal: () => void;
  /** The user accepts the terms and the risks. It is the opener who turns one-tap trading on. */
  onSuccess: () => void;
  isLoading?: boolean;
};

/** Explains what trading with one tap means, and asks for consent each time that it opens. */
export const OneTapTradingModalView = ({
  bottomSheetIsVisible,
  onDismissModal,
  onSuccess,
  isLoading = false,
}: OneTapTradingModalViewProps) => {
  const { title } = useStrings().instrumentScreen.oneTapTrading;
  const opening = useOpenings(bottomSheetIsVisible);
  return (
    <BottomSheetView
      testID={oneTapTradingTestIds.modal}
      visible={bottomSheetIsVisible}
      onClose={onDismissModal}
      isLocked={isLoading}
      isShielded
      headerTitle={title}
      headerTitleProps={{ numberOfLines: 2 }}
      bottomInset={0}
    >
      <OneTapTradingModalComponent
        key={opening}
        isShown={bottomSheetIsVisible}
        onSuccess={onSuccess}
        onCancel={onDismissModal}
        isLoading={isLoading}
      />
    </BottomSheetView>
  );
};
