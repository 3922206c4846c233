/*
 * Holds the chart settings as one object, restores it from storage and writes it back after
 * changes. Starting the initializer runs `open`, which reads the record, recolours the indicators
 * for the current theme and only then lets changes through. Most setters hand a small function to
 * `change`, which merges the branches it returns, and each getter gives one branch to observe.
 * Saving an indicator's custom values takes its own path, because there a failed write has to
 * reach the caller.
 */
import { computed, makeObservable, observableRef, reaction, runInAction } from 'mobx';
import type {
  ChartIndicatorSetting,
  ChartIndicators,
  ChartIndicatorType,
  IndicatorCustomSettings,
  IndicatorDefaultSettings,
} from '#/chart-page/messages/ChartIndicatorSetting';
import type { ChartType } from '#/chart-page/messages/MessageToPage';
import { logger } from '#/logging/logger';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { darkTheme, lightTheme, type UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { ChartSettings, CrosshairSettings } from '../logic/ChartSettings';
import { applyIndicatorsTheme } from '../logic/indicators/applyIndicatorsTheme';
import { getCustomSettingsFromDefault } from '../logic/indicators/getCustomSettingsFromDefault';
import { getIndicatorsTheme } from '../logic/indicators/getIndicatorsTheme';
import { readChartSettings } from '../logic/readChartSettings';

type Dependencies = { readonly themeStore: { readonly isDark: boolean } };

type ChartState = {
  chartType: ChartType;
  showAskPrice: boolean;
  crosshairEnabled: boolean;
  showPositionsAndLiveOrders: boolean;
};

/**
 * Gets the current settings, so that it can copy what it keeps, and returns only the branches to
 * replace.
 */
type Change = (settings: ChartSettings) => Partial<ChartSettings>;

/**
 * Copies the map and the one entry, so the other indicators keep their objects. With `{ enabled:
 * true }` an entry `{ enabled: false, custom }` becomes `{ enabled: true, custom }`.
 */
const changeIndicator =
  (type: ChartIndicatorType, change: Partial<ChartIndicatorSetting>): Change =>
  ({ indicators }) => ({ indicators: { ...indicators, [type]: { ...indicators[type], ...change } } });

/**
 * The map is a new object even when no entry changes, so storing the result notifies observers of
 * `indicators`.
 */
const recolour = (indicators: ChartIndicators, theme: UIKitTheme): ChartIndicators => {
  const colors = getIndicatorsTheme(theme);
  const next = { ...indicators };
  for (const entry of Object.values(indicators)) {
    const { type, custom } = entry;
    if (custom) next[type] = { ...entry, custom: applyIndicatorsTheme(custom, colors, type) };
  }
  return next;
};

/**
 * The one owner of the device's chart settings. A change replaces only the branch that it concerns, because charts
 * send a branch to their page again when it is a new object.
 */
export class ChartSettingsStore {
  readonly initializer = new InitializerStore(() => this.open(), { name: 'ChartSettingsStore' });

  private settings = readChartSettings(undefined);
  /** Before the record is read a change would overwrite it, and after the clear that of the next account's store. */
  private isOpen = false;
  private readonly dependencies: Dependencies;
  private readonly storage: PersistStorage<unknown>;

  constructor(dependencies: Dependencies, { storage }: { storage: PersistStorage<unknown> }) {
    this.dependencies = dependencies;
    this.storage = storage;
    // Only the reference of `settings` is observed, so it must be replaced and never mutated. A
    // getter's observers run only when its own branch has become another object or value.
    makeObservable<this, 'settings'>(this, {
      settings: observableRef,
      timeInterval: computed,
      type: computed,
      indicators: computed,
      showSettingsSuccessToast: computed,
      showAskPrice: computed,
      showIndicatorsModal: computed,
      crosshair: computed,
      showPositionsAndLiveOrders: computed,
    });
  }

  get timeInterval(): ProtoOrvoCandleType {
    return this.settings.timeInterval;
  }

  get type(): ChartType {
    return this.settings.type;
  }

  get indicators(): ChartIndicators {
    return this.settings.indicators;
  }

  get showSettingsSuccessToast(): boolean {
    return this.settings.showSettingsSuccessToast;
  }

  get showAskPrice(): boolean {
    return this.settings.showAskPrice;
  }

  get showIndicatorsModal(): boolean {
    return this.settings.showIndicatorsModal;
  }

  get crosshair(): CrosshairSettings {
    return this.settings.crosshair;
  }

  get showPositionsAndLiveOrders(): boolean {
    return this.settings.showPositionsAndLiveOrders;
  }

  readonly setChartTimeInterval = (timeInterval: ProtoOrvoCandleType): void =>
    this.change(() => ({ timeInterval }));

  readonly enableCrosshair = (): void =>
    this.change(({ crosshair }) => ({ crosshair: { ...crosshair, enabled: true } }));

  readonly disableCrosshair = (): void =>
    this.change(({ crosshair }) => ({ crosshair: { ...crosshair, enabled: false } }));

  /**
   * Replaces the whole branch, `enabled` included, while the two methods above keep its other
   * values.
   */
  readonly setCrosshairData = (crosshair: CrosshairSettings): void => this.change(() => ({ crosshair }));

  readonly enableIndicator = (type: ChartIndicatorType): void =>
    this.change(changeIndicator(type, { enabled: true }));

  readonly disableIndicator = (type: ChartIndicatorType): void =>
    this.change(changeIndicator(type, { enabled: false }));

  /** Takes the definition that the chart page reports. Values that the user already has stay. */
  readonly setIndicatorSettings = (
    definition: IndicatorDefaultSettings,
    type: ChartIndicatorType,
    theme: UIKitTheme,
  ): void => {
    const known = this.indicators[type];
    // Every page that starts reports all six, and each change is stored and sent back to it.
    if (known.custom && JSON.stringify(known.default) === JSON.stringify(definition)) return;
    // Defaults become custom values only the first time. If the user holds 20 and a new definition
    // comes with 14, `default` changes and `custom` still says 20.
    const custom = known.custom ?? getCustomSettingsFromDefault(definition, getIndicatorsTheme(theme), type);
    this.change(changeIndicator(type, { default: definition, custom }));
  };

  /** Throws, and changes nothing, when the values cannot be stored. */
  readonly saveIndicatorCustomSettings = (type: ChartIndicatorType, values: IndicatorCustomSettings): void =>
    runInAction(() => {
      // `change` drops a call in this state silently, but here the caller must learn that nothing
      // was saved.
      if (!this.isOpen) throw new Error('The chart settings are not open');
      // The theme may have changed while the values were being edited.
      const custom = applyIndicatorsTheme(values, getIndicatorsTheme(this.theme), type);
      // The flag for the success toast goes in with the values, so both take effect together or
      // not at all.
      const next = {
        ...this.settings,
        ...changeIndicator(type, { custom })(this.settings),
        showSettingsSuccessToast: true,
      };
      // Written before the assignment: if this throws, the next line is not reached and charts
      // keep the old values.
      this.storage.setSync(next);
      this.settings = next;
    });

  readonly setSettingSuccessToastVisibility = (showSettingsSuccessToast: boolean): void =>
    this.change(() => ({ showSettingsSuccessToast }));

  readonly setIndicatorsModalVisibility = (showIndicatorsModal: boolean): void =>
    this.change(() => ({ showIndicatorsModal }));

  readonly updateIndicatorsTheme = (theme: UIKitTheme): void =>
    this.change(({ indicators }) => ({ indicators: recolour(indicators, theme) }));

  /**
   * One change for all the values, so they cost one write and observers never see half of them.
   * The crosshair's other values stay.
   */
  readonly updateChartState = (state: ChartState): void =>
    this.change(({ crosshair }) => ({
      type: state.chartType,
      showAskPrice: state.showAskPrice,
      showPositionsAndLiveOrders: state.showPositionsAndLiveOrders,
      crosshair: { ...crosshair, enabled: state.crosshairEnabled },
    }));

  private get theme(): UIKitTheme {
    return this.dependencies.themeStore.isDark ? darkTheme : lightTheme;
  }

  private open() {
    runInAction(() => {
      // Assigned directly, since `change` does nothing before `isOpen` is set. The new colours
      // reach storage with the next write.
      const stored = readChartSettings(this.readStored());
      // The colours were stored under the theme of their time.
      this.settings = { ...stored, indicators: recolour(stored.indicators, this.theme) };
    });
    // Set after the read, and before the reaction below can call `updateIndicatorsTheme`, which
    // needs it.
    this.isOpen = true;
    const close = () => {
      this.isOpen = false;
    };
    // The reaction does not run for the theme in use now, which the recolouring above has covered.
    return [reaction(() => this.theme, this.updateIndicatorsTheme), close];
  }

  /**
   * A failed read counts as an empty record: the settings are then those that the field starts
   * with, and the next write replaces the record.
   */
  private readStored(): unknown {
    try {
      return this.storage.getSync();
    } catch (error) {
      logger.error('[ChartSettingsStore] The settings cannot be read and start afresh', error);
      return undefined;
    }
  }

  /** Holds for this run even when it cannot be stored. */
  private change(change: Change): void {
    if (!this.isOpen) return;
    runInAction(() => {
      // The new value is in place before the write, so a failure below costs only the storing.
      // Branches that the function does not return keep their objects.
      this.settings = { ...this.settings, ...change(this.settings) };
      try {
        this.storage.setSync(this.settings);
      } catch (error) {
        logger.warn('[ChartSettingsStore] The settings cannot be stored', error);
      }
    });
  }
}
