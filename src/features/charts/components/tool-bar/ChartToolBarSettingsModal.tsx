import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { SheetBodyView } from '#/legacy-ui/components/modals/SheetBodyView';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { ToggleSwitchView } from '#/ui-kit/components/checkboxes/ToggleSwitchView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartToolBarViewModel } from '../../view-models/ChartToolBarViewModel';
import { ChartToolBarTools } from './ChartToolBarTools';
import { ChartToolBarTypes } from './ChartToolBarTypes';

type ChartToolBarSettingsModalProps = {
  viewModel: ChartToolBarViewModel;
  isShowing: boolean;
  location?: string;
  crosshairBtnDisabled?: boolean;
  isTradeToggleAvailable?: boolean;
};

const testIds = chartTestIds.settings;

export const ChartToolBarSettingsModal = observer((props: ChartToolBarSettingsModalProps) => {
  const { viewModel, isShowing, location, crosshairBtnDisabled, isTradeToggleAvailable } = props;
  const styles = useStyles();
  const { featureFlagsStore } = useStores();
  const { title, positionsAndOrdersTitle, applySettings } = useStrings().chart.toolBar.settings;

  const content = (
    <View testID={testIds.view}>
      <ChartToolBarTypes viewModel={viewModel} location={location} />
      <ChartToolBarTools viewModel={viewModel} crosshairBtnDisabled={crosshairBtnDisabled} />
      {isTradeToggleAvailable && (
        <View style={styles.toggleRow}>
          <TextView preset="Label/SM" style={styles.toggleLabel}>
            {positionsAndOrdersTitle}
          </TextView>
          <ToggleSwitchView
            testID={`${testIds.toggle.viewPositionsAndOrders}.toggleSwitch`}
            accessibilityLabel={positionsAndOrdersTitle}
            checked={viewModel.viewPositionsAndOrdersTogglePressed}
            onToggle={viewModel.onViewPositionsAndOrdersTogglePress}
          />
        </View>
      )}
      <ButtonView
        testID={testIds.buttons.confirm}
        text={applySettings}
        isFullWidth
        onPress={viewModel.onApplySettings}
      />
    </View>
  );

  return featureFlagsStore.get('BASE_MODAL_BOTTOMSHEET_2026_08')?.payload ? (
    <BottomSheetView
      testID={testIds.modal}
      visible={isShowing}
      onClose={viewModel.closeChartMoreModal}
      headerTitle={title}
      headerTitlePreset="Heading/LG"
      bottomInset={0}
    >
      {content}
    </BottomSheetView>
  ) : (
    <BaseModal
      testID={testIds.modal}
      isShowing={isShowing}
      closeModal={viewModel.closeChartMoreModal}
      headerText={title}
      headerStyle={styles.legacyHeader}
      hideCloseButton
      swipeIndicator
      swipeDirection="down"
      safeArea="top"
      style={styles.legacySheet}
    >
      <SheetBodyView>{content}</SheetBodyView>
    </BaseModal>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  legacySheet: { paddingHorizontal: spacing[16], paddingBottom: spacing[48] },
  legacyHeader: { marginBottom: spacing[24] },
  toggleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    paddingVertical: spacing[8],
    marginBottom: spacing[24],
  },
  toggleLabel: { flex: 1 },
}));
