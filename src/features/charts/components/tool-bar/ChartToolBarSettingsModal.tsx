/*
 * Fills the chart's settings sheet: chart types, tools, an optional switch for positions and
 * orders, and a button that applies the settings. State and handlers come from the one view model
 * that the parts share. EitherSheet gets the options for an older sheet beside the common ones.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useStrings } from '#/localisation/useStrings';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { ToggleSwitchView } from '#/ui-kit/components/checkboxes/ToggleSwitchView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartToolBarViewModel } from '../../view-models/ChartToolBarViewModel';
import { ChartToolBarTools } from './ChartToolBarTools';
import { ChartToolBarTypes } from './ChartToolBarTypes';

type ChartToolBarSettingsModalProps = {
  viewModel: ChartToolBarViewModel;
  /**
   * A prop of its own because the tool bar also takes focus into account; the view model's flag
   * alone does not tell whether the sheet shows.
   */
  isShowing: boolean;
  /**
   * Handed only to the chart types.
   */
  location?: string;
  crosshairBtnDisabled?: boolean;
  /**
   * Without it the row with the switch is left out altogether.
   */
  isTradeToggleAvailable?: boolean;
};

const testIds = chartTestIds.settings;

/**
 * The switch is given the view model's value, so onViewPositionsAndOrdersTogglePress has to change
 * that for the new state to last. The confirm button calls onApplySettings and nothing else, so
 * closing the sheet afterwards is up to the view model.
 */
export const ChartToolBarSettingsModal = observer((props: ChartToolBarSettingsModalProps) => {
  const { viewModel, isShowing, location, crosshairBtnDisabled, isTradeToggleAvailable } = props;
  const styles = useStyles();
  const { title, positionsAndOrdersTitle, applySettings } = useStrings().chart.toolBar.settings;

  return (
    <EitherSheet
      testID={testIds.modal}
      visible={isShowing}
      onClose={viewModel.closeChartMoreModal}
      headerTitle={title}
      headerTitlePreset="Heading/LG"
      bottomInset={0}
      older={{
        headerStyle: styles.olderHeader,
        swipeIndicator: true,
        safeArea: 'top',
        style: styles.olderSheet,
      }}
    >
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
    </EitherSheet>
  );
});

/**
 * The two older styles go into EitherSheet's older options. The label takes the free width and so
 * pushes the switch to the end of its row.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  olderSheet: { paddingHorizontal: spacing[16], paddingBottom: spacing[48] },
  olderHeader: { marginBottom: spacing[24] },
  toggleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    paddingVertical: spacing[8],
    marginBottom: spacing[24],
  },
  toggleLabel: { flex: 1 },
}));
