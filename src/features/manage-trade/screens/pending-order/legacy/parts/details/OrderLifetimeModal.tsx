import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { SheetBodyView } from '#/legacy-ui/components/modals/SheetBodyView';
import { useStrings } from '#/localisation/useStrings';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { useStores } from '#/root/useStores';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { spacing } from '#/ui-kit/tokens/layout';
import { detailsTestIds as testIds } from './detailsTestIds';

type OrderLifetimeModalProps = {
  isShowing: boolean;
  closeModal: () => void;
  tif: ProtoOrvoTimeInForce;
  handleOptionSelection: (tif: ProtoOrvoTimeInForce) => void;
};

const KINDS = [
  { tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC, name: 'goodTillCancel' },
  { tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_DAY, name: 'goodTillDay' },
  { tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD, name: 'goodTillDate' },
] as const;

/** Offers the ways in which a pending order can end. */
export const OrderLifetimeModal = observer(
  ({ isShowing, closeModal, tif: current, handleOptionSelection }: OrderLifetimeModalProps) => {
    const { featureFlagsStore } = useStores();
    const { labels, options } = useStrings().tradingScreen.orderEntry.orderDetails;
    const title = labels.orderLifetime;
    const content = (
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.options}>
        {KINDS.map(({ tif, name }) => (
          <SingleSelectionRowView
            key={name}
            testID={testIds[name]}
            mode="default"
            size="lg"
            label={options[name].title}
            subLabel={options[name].description}
            selected={tif === current}
            onPress={() => {
              closeModal();
              handleOptionSelection(tif);
            }}
          />
        ))}
      </View>
    );
    return featureFlagsStore.get('BASE_MODAL_BOTTOMSHEET_2026_08')?.payload ? (
      <BottomSheetView
        testID={testIds.orderLifetimeModal}
        visible={isShowing}
        onClose={closeModal}
        headerTitle={title}
        bottomInset={0}
      >
        {content}
      </BottomSheetView>
    ) : (
      <BaseModal
        testID={testIds.orderLifetimeModal}
        isShowing={isShowing}
        closeModal={closeModal}
        headerText={title}
        headerStyle={styles.legacyHeader}
        hideCloseButton
        swipeIndicator
        swipeDirection="down"
        safeArea="bottom"
      >
        <SheetBodyView>{content}</SheetBodyView>
      </BaseModal>
    );
  },
);

const styles = { options: { gap: spacing[8] }, legacyHeader: { marginBottom: spacing[16] } };
