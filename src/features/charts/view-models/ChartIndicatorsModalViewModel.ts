/*
 * Turns the indicator map of the chart settings store into rows for a modal and passes the user's
 * presses back. Toggles go straight to that store, and the rows are computed again from it, so no
 * copy of the state is kept here. Opening an indicator's settings closes the modal and then
 * navigates. The store's success flag ties the two screens together: a reaction shows a toast when
 * it rises, and hiding the modal lowers it again.
 */
import { computed, makeObservable, reaction } from 'mobx';
import type { ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { getPeriodsFromIndicator } from '../logic/indicators/getPeriodsFromIndicator';
import type { ChartSettingsStore } from '../stores/ChartSettingsStore';

type Dependencies = {
  chartSettingsStore: ChartSettingsStore;
  localeStore: Pick<LocaleStore, 'strings'>;
  appNavigationStore: Pick<AppNavigationStore, 'navigateToChartIndicatorSettingsScreen'>;
  toastStore: Pick<ToastStore, 'show'>;
};

export type ChartIndicatorsModalParams = {
  closeModal: () => void;
  location: string | undefined;
};

export type ChartIndicatorRow = {
  id: string;
  type: ChartIndicatorType;
  title: string;
  periods?: string;
  isEnabled: boolean;
};

/** The one toast that tells whether an indicator's settings were saved. */
export const SAVE_TOAST_ID = 'indicator-settings';

/** The list of indicators, for both versions of the modal. */
export class ChartIndicatorsModalViewModel {
  /**
   * Without fireImmediately the reaction answers changes only, so a flag that is already up when
   * it starts shows no toast by this path. The handler is a field assigned further down, so the
   * set-up must not run before construction is over.
   */
  readonly initializer = new InitializerStore(
    () => reaction(() => this.showSettingsSuccessToast, this.onShowSuccessToastIfNeeded),
    { name: 'ChartIndicatorsModalViewModel' },
  );

  private readonly stores: Dependencies;
  private readonly params: ChartIndicatorsModalParams;

  constructor(stores: Dependencies, params: ChartIndicatorsModalParams) {
    this.stores = stores;
    this.params = params;
    makeObservable(this, { rows: computed });
  }

  get headerTitle(): string {
    return this.stores.localeStore.strings.chart.options.indicators.title;
  }

  /**
   * Rows follow the key order of the store's map. Periods 5 and 10 become "5,10", while an
   * indicator without periods joins to an empty string, which is turned into undefined so that the
   * optional field stays unset.
   */
  get rows(): ChartIndicatorRow[] {
    const { indicators } = this.stores.chartSettingsStore;
    return (Object.keys(indicators) as ChartIndicatorType[]).map((type) => {
      const { name, enabled } = indicators[type];
      const periods = getPeriodsFromIndicator(indicators, type).join(',') || undefined;
      return { id: `${type}-${name}`, type, title: name, periods, isEnabled: Boolean(enabled) };
    });
  }

  get showSettingsSuccessToast(): boolean {
    return this.stores.chartSettingsStore.showSettingsSuccessToast;
  }

  /** It then rises under the finger that has just pressed Save or Cancel. */
  get isBackFromSettings(): boolean {
    // The same flag makes ChartToolBarViewModel show the indicators, and its
    // onCloseIndicatorsModal lowers it.
    return this.stores.chartSettingsStore.showIndicatorsModal;
  }

  /** Names a row's settings button for screen readers. */
  readonly getSettingsLabel = ({ title }: ChartIndicatorRow): string =>
    `${title}, ${this.stores.localeStore.strings.chart.toolBar.settings.title}`;

  readonly onToggle = (type: ChartIndicatorType): void => {
    const { chartSettingsStore } = this.stores;
    // The state is read from the store at the moment of the press, not from the row that was
    // drawn, so an outdated row cannot send the wrong request.
    if (chartSettingsStore.indicators[type].enabled) chartSettingsStore.disableIndicator(type);
    else chartSettingsStore.enableIndicator(type);
  };

  readonly onSettingsPress = (type: ChartIndicatorType): void => {
    this.params.closeModal();
    this.stores.appNavigationStore.navigateToChartIndicatorSettingsScreen(type, this.params.location);
  };

  readonly onClose = (): void => this.params.closeModal();

  readonly onDismiss = (): void => {
    this.onClose();
    this.onHidden();
  };

  readonly onHidden = (): void => {
    // The flag has to come down before the next save. If it stayed up, raising it again would be
    // no change, and the reaction would show no toast.
    if (this.showSettingsSuccessToast) this.stores.chartSettingsStore.setSettingSuccessToastVisibility(false);
  };

  readonly onShowSuccessToastIfNeeded = (): void => {
    // Lowering the flag in onHidden fires the reaction as well, and this return keeps that from
    // showing a second toast.
    if (!this.showSettingsSuccessToast) return;
    const { toastStore, localeStore } = this.stores;
    toastStore.show({
      id: SAVE_TOAST_ID,
      title: localeStore.strings.chart.indicators.settings.success.settingsSaved,
    });
  };
}
