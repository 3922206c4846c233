/*
 * Lays out a chart's tool bar: the time intervals, buttons for indicators and settings and, when
 * the screen passes a handler, one that expands the chart. A button asks the view model to open
 * its sheet; the view model's flag, together with focus, then decides what shows. Sheets mount on
 * first need and stay mounted, and closing them goes through the view model again. A feature flag
 * picks the newer or the older indicators sheet.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartLocation } from '../../logic/getChartLocation';
import type { ChartToolBarViewModel } from '../../view-models/ChartToolBarViewModel';
import { ChartToolBarOption } from './ChartToolBarOption';
import { ChartToolBarTimeIntervals } from './ChartToolBarTimeIntervals';
import { ExpandSVG, IndicatorSVG, MinimizeIconSVG, SettingsSVG } from './toolBarIcons';

const ChartToolBarSettingsModal = loadLater(
  async () => (await import('./ChartToolBarSettingsModal')).ChartToolBarSettingsModal,
);
const ChartIndicatorsModalComponent = loadLater(
  async () => (await import('../indicators/ChartIndicatorsModalComponent')).ChartIndicatorsModalComponent,
);
/**
 * Each indicators sheet has an import of its own, so showing one does not pull in the other.
 */
const ChartIndicatorsModal = loadLater(
  async () => (await import('../indicators/legacy/ChartIndicatorsModal')).ChartIndicatorsModal,
);

type ChartToolBarComponentProps = {
  viewModel: ChartToolBarViewModel;
  location?: ChartLocation;
  crosshairBtnDisabled?: boolean;
  /**
   * Changes only the look and label of the expand button, so it does nothing without
   * onExpandTogglePress.
   */
  isChartExpanded?: boolean;
  /** The settings offer to draw the user's positions and orders. */
  isTradeToggleAvailable?: boolean;
  /** With it there is a button that expands and shrinks the chart. */
  onExpandTogglePress?: () => void;
};

/** A sheet is loaded when it first opens. From then on it stays, so that it can slide out. */
const useIsNeeded = (isShowing: boolean): boolean => {
  // With isShowing going false, true, false this returns false, true, true. A ref is enough, as
  // the value changes only during a render that already uses it.
  const isNeeded = useRef(false);
  if (isShowing) isNeeded.current = true;
  return isNeeded.current;
};

export const ChartToolBarComponent = observer((props: ChartToolBarComponentProps) => {
  // What is left in settingsProps, crosshairBtnDisabled and isTradeToggleAvailable, goes on to the
  // settings sheet.
  const { viewModel, location, isChartExpanded, onExpandTogglePress, ...settingsProps } = props;
  const styles = useStyles();
  const { featureFlagsStore } = useStores();
  const { options, settings, toolBar } = useStrings().chart;
  // Sheets lie over all screens, and the wish to see the indicators again reaches every chart of the stack.
  const isFocused = useIsFocused();
  // Losing focus hides the sheet but changes no flag here, so a sheet whose flag is still set
  // shows again when focus returns.
  const showsSettings = isFocused && viewModel.isChartMoreShowing;
  const showsIndicators = isFocused && viewModel.isChartIndicatorsShowing;
  // Built from the value that includes focus, so a chart that had no focus while the flag was set
  // does not mount the sheet.
  const needsSettings = useIsNeeded(showsSettings);
  const needsIndicators = useIsNeeded(showsIndicators);

  return (
    <View testID={chartTestIds.options.view} style={styles.row}>
      <ChartToolBarTimeIntervals viewModel={viewModel} />
      <ChartToolBarOption
        testID={chartTestIds.options.indicators.button}
        accessibilityLabel={options.indicators.title}
        Icon={IndicatorSVG}
        showBadge={viewModel.hasIndicatorEnabled}
        onPress={() => {
          viewModel.openChartIndicatorsModal();
          dismissKeyboard();
        }}
      />
      <ChartToolBarOption
        testID={chartTestIds.settings.button}
        accessibilityLabel={settings.title}
        Icon={SettingsSVG}
        onPress={() => {
          viewModel.openChartMoreModal();
          dismissKeyboard();
        }}
      />
      {onExpandTogglePress && (
        <ChartToolBarOption
          testID={chartTestIds.options.expand.button}
          accessibilityLabel={isChartExpanded ? toolBar.shrink : toolBar.expand}
          Icon={isChartExpanded ? MinimizeIconSVG : ExpandSVG}
          iconColor={isChartExpanded ? styles.shrinkColor : styles.expandColor}
          containerStyle={isChartExpanded && styles.shrinkButton}
          onPress={() => {
            dismissKeyboard();
            onExpandTogglePress();
          }}
        />
      )}
      {needsIndicators &&
        (featureFlagsStore.get('CHART_INDICATORS_MODAL_MVVM_2026_08')?.payload ? (
          <ChartIndicatorsModalComponent
            isShowing={showsIndicators}
            closeModal={viewModel.onCloseIndicatorsModal}
            location={location}
          />
        ) : (
          <ChartIndicatorsModal
            isShowingIndicatorsModal={showsIndicators}
            onCloseIndicatorsModal={viewModel.onCloseIndicatorsModal}
            location={location}
          />
        ))}
      {needsSettings && (
        <ChartToolBarSettingsModal
          {...settingsProps}
          viewModel={viewModel}
          isShowing={showsSettings}
          location={location}
        />
      )}
    </View>
  );
});

/**
 * expandColor and shrinkColor are colors and not style objects, since the icon takes its stroke as
 * a string. In the expanded state the primary icon color fills the button, so the icon itself
 * turns to the inverse color.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  row: { flexDirection: 'row', gap: spacing[8], paddingHorizontal: spacing[16] },
  expandColor: colors.icon.primary,
  shrinkColor: colors.icon.inverse.primary,
  shrinkButton: { backgroundColor: colors.icon.primary },
}));
