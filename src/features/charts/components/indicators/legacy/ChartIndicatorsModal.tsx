/*
 * Shows the indicators in the older modal, with the same view model hook as the newer sheet. The
 * modal's props are renamed on the way in; closing runs through viewModel.onClose, and onModalHide
 * goes to viewModel.onHidden.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { chartTestIds } from '#/test-ids/chartTestIds';
import type { ChartIndicatorsModalViewModel } from '../../../view-models/ChartIndicatorsModalViewModel';
import { useChartIndicatorsModalViewModel } from '../useChartIndicatorsModalViewModel';
import { IndicatorRow } from './IndicatorRow';

type Props = {
  /**
   * The tool bar turns this false instead of unmounting the modal.
   */
  isShowingIndicatorsModal: boolean;
  onCloseIndicatorsModal: () => void;
  location: string | undefined;
};

/**
 * An observer of its own: the rows are read here and not in the modal around it, so a changed list
 * of rows is drawn again without the modal.
 */
const ChartIndicators = observer(({ viewModel }: { viewModel: ChartIndicatorsModalViewModel }) => (
  <View testID={chartTestIds.options.indicators.view}>
    {viewModel.rows.map((row) => (
      <IndicatorRow
        key={row.id}
        row={row}
        settingsLabel={viewModel.getSettingsLabel(row)}
        onToggle={() => viewModel.onToggle(row.type)}
        onSettingsPress={() => viewModel.onSettingsPress(row.type)}
      />
    ))}
  </View>
));

/** The older sheet in which indicators are switched on and off. */
export const ChartIndicatorsModal = observer(
  ({ isShowingIndicatorsModal: isShowing, onCloseIndicatorsModal: closeModal, location }: Props) => {
    const viewModel = useChartIndicatorsModalViewModel({ closeModal, location });
    return (
      <BaseModal
        testID={chartTestIds.options.indicators.modal}
        isShowing={isShowing}
        closeModal={viewModel.onClose}
        onModalHide={viewModel.onHidden}
        headerText={viewModel.headerTitle}
        hideCloseButton
        swipeDirection="down"
        safeArea="bottom"
        animationTiming={200}
        isShielded={viewModel.isBackFromSettings}
        headerStyle={styles.header}
        titleStyle={styles.title}
        style={styles.sheet}
      >
        <ChartIndicators viewModel={viewModel} />
      </BaseModal>
    );
  },
);

/**
 * A plain constant, as nothing in it depends on the theme.
 */
const styles = {
  sheet: { paddingHorizontal: 16, paddingBottom: 28 },
  header: { marginBottom: 24 },
  title: { textAlign: 'center' },
} as const;
