/*
 * Adds loading, sending and leaving to the alert form of its base class. The constructor fills the
 * form from an existing alert if an id is given; otherwise the running initializer lets the price
 * follow the market. A press goes through onSubmitPriceAlert and submit to create, update or
 * replace, chosen by where the alert is listed at that moment. The result is an Outcome, which
 * finish turns into a toast, a closed route and the follow-up. isSubmitting and isDone guard that
 * path, so no two submits overlap and none starts once a success has been shown.
 */
import { actionBound, computed, makeObservable, observable, reaction, untracked } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { AlertDto } from '#/protocol/generated/alerts';
import { InitializerStore } from '#/state/InitializerStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { PriceAlertTab } from '../../logic/PriceAlertTab';
import { resolvePriceAlertConditionType } from '../../logic/priceAlertPrices';
import type { PriceAlertStore } from '../../stores/PriceAlertStore';
import {
  type PriceAlertFormDependencies,
  PriceAlertFormViewModel,
  type PriceAlertParameters,
} from './PriceAlertFormViewModel';

export type CreatePriceAlertDependencies = PriceAlertFormDependencies & {
  /** Another account is in use by now. */
  readonly isRetired: boolean;
  readonly priceAlertStore: Pick<
    PriceAlertStore,
    | 'createAlertRequest'
    | 'getAlertById'
    | 'hasPendingAlert'
    | 'hasTriggeredAlert'
    | 'reloadPending'
    | 'reloadTriggered'
    | 'updatePendingAlert'
    | 'updateTriggeredAlert'
  >;
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly notificationsStore: { readonly isInAppOnly: boolean };
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly navigationStore: Pick<NavigationStore, 'closeRoute'>;
  readonly educationViewModel: { onHasCreatePriceAlert: (value: boolean) => void };
  readonly notificationPermissionRequestViewModel: { onRequestShowDialog: () => Promise<void> };
};

type Parameters = PriceAlertParameters & { routeKey: string };

/** The alert stands, it does not, or it has never been sent. */
type Outcome = 'created' | 'updated' | 'createFailed' | 'updateFailed' | 'unsent';

/** One for all that the editor says, so that the failure before does not stand for the success after it. */
const TOAST_ID = 'price-alert-editor';
/** Time to read two sentences. */
const LONG_TOAST_MS = 8000;

/** The editor of one price alert, from the first price to the alert that stands. */
export class CreatePriceAlertViewModel extends PriceAlertFormViewModel<CreatePriceAlertDependencies> {
  alertTypeModalVisible = false;
  isSubmitting = false;
  /** The alert stands and the screen is leaving, so that one press makes one alert. */
  isDone = false;

  private readonly routeKey: string;

  constructor(stores: CreatePriceAlertDependencies, { routeKey, ...params }: Parameters) {
    super(stores, params);
    this.routeKey = routeKey;
    // The stores it reads may be observable. Untracked, a component that builds the model while it
    // renders does not come to depend on them.
    untracked(() => this.loadAlert());
    makeObservable<this, 'finish'>(this, {
      alertTypeModalVisible: observable,
      isSubmitting: observable,
      isDone: observable,
      isDisabledSubmitButton: computed,
      onOpenAlertTypeModal: actionBound,
      onDismissAlertTypeModal: actionBound,
      onSubmitPriceAlert: actionBound,
      finish: actionBound,
    });
  }

  /**
   * The two stops are handed over uncalled beside the reaction's disposer, so a held stepper can
   * end together with the reaction.
   */
  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.isMarketDataLoading,
        (isLoading) => {
          // An existing alert keeps its own target. fireImmediately covers a price that is already
          // there, for which isLoading would not change any more.
          if (!isLoading && !this.params.alertId) this.followMarket();
        },
        { name: '[CreatePriceAlertViewModel] first price', fireImmediately: true },
      ),
      this.counterLongPlus.stop,
      this.counterLongMinus.stop,
    ],
    { name: 'CreatePriceAlertViewModel' },
  );

  /** Over the whole way of an alert, of which the requests are only a part. */
  get isLoading(): boolean {
    return this.isSubmitting;
  }

  /**
   * Each condition is enough by itself. After a failure isSubmitting and isDone are both false, so
   * the same form can be sent again.
   */
  get isDisabledSubmitButton(): boolean {
    return (
      this.isSubmitting ||
      this.isDone ||
      !this.isPricesAvailable ||
      this.targetPrice === 0 ||
      !this.initState.isHasChanged
    );
  }

  onOpenAlertTypeModal(): void {
    this.alertTypeModalVisible = true;
  }

  onDismissAlertTypeModal(): void {
    this.alertTypeModalVisible = false;
  }

  async onSubmitPriceAlert(): Promise<void> {
    // The disabled button reaches the screen only with the next render, so a fast second press is
    // stopped here. The flag below is set before the first await for the same reason.
    if (this.isSubmitting || this.isDone) return;
    this.isSubmitting = true;
    // A stepper that is still held must not change what has been sent.
    this.counterLongPlus.stop();
    this.counterLongMinus.stop();
    this.stores.toastStore.hide(TOAST_ID);
    // Done before sending, because showOutcome tells this.value: a typed 1.1 is told as 1.10000
    // with five digits.
    this.normalizePriceInput();
    const outcome = await this.submit();
    this.finish(outcome);
  }

  private loadAlert(): void {
    const { alertId, editSource } = this.params;
    // Zero counts as no id as well; it is the id that create sends for a new alert.
    if (!alertId) return;
    const { getAlertById } = this.stores.priceAlertStore;
    // It may have fired since it was pressed.
    const dto = (getAlertById(alertId, editSource) ?? getAlertById(alertId))?.alertDto;
    if (!dto) return;
    this.isRepeatable = dto.isRepeatable;
    const [condition] = dto.conditions;
    if (!condition) return;
    // The side goes first, since choosing one brings in the market price as long as the price is
    // not the user's. setPrice then puts the alert's target over it.
    this.onSelectTradeSide(condition.priceType === 'ASK' ? 1 : 0);
    this.setPrice(condition.targetPrice);
    this.noteInputStore.setValue(dto.description);
    this.hasUserModifiedPrice = true;
    // Taken after the form is filled, so isHasChanged compares with the alert as it was loaded and
    // an untouched form cannot be sent.
    this.initState = this.track({ followsDistance: false });
  }

  private async submit(): Promise<Outcome> {
    const { alertId, editSource } = this.params;
    const { hasPendingAlert, hasTriggeredAlert } = this.stores.priceAlertStore;
    // Asked at the press, not at the opening, because an alert can fire while the editor is open.
    const isPending = !!alertId && hasPendingAlert(alertId);
    const hasFired = !!alertId && hasTriggeredAlert(alertId);
    const isReplaced = !!alertId && editSource === PriceAlertTab.Triggered;
    // Alert 5 opened from Pending and now in neither list is made anew. One opened from Triggered
    // is replaced even if it is listed no longer.
    const isNew = !alertId || (!isReplaced && !isPending && !hasFired);
    this.trackPress(isNew ? 'Create Price Alert' : 'Update Price Alert');

    const alertDto = this.buildDefinition();
    if (!alertDto) return 'unsent';
    if (isNew) return this.create(alertDto);
    return isReplaced || !isPending ? this.replace(alertId, alertDto) : this.update(alertId, alertDto);
  }

  private get isOneTimePending(): boolean {
    // Looks at the alert as it was loaded, not at isRepeatable now, which the user may have
    // switched in the editor.
    return this.params.editSource === PriceAlertTab.Pending && !this.initState.initialState.isRepeatable;
  }

  private async create(alertDto: AlertDto): Promise<Outcome> {
    const { activeTradingAccountStore, priceAlertStore } = this.stores;
    try {
      await priceAlertStore.createAlertRequest.fetch({
        accountId: activeTradingAccountStore.requestAccountId,
        alert: { alertId: 0, enabled: true, alertDto },
      });
    } catch {
      return 'createFailed'; // The store has logged it.
    }
    priceAlertStore.reloadPending();
    return 'created';
  }

  private async replace(alertId: number, alertDto: AlertDto): Promise<Outcome> {
    const isUpdated = await this.stores.priceAlertStore.updateTriggeredAlert({ alertId, alertDto });
    return isUpdated ? 'updated' : 'updateFailed';
  }

  private async update(alertId: number, alertDto: AlertDto): Promise<Outcome> {
    const { priceAlertStore } = this.stores;
    if (await priceAlertStore.updatePendingAlert({ alertId, alertDto })) return 'updated';
    // The lists in hand may be older than the refusal, so both are read again before deciding.
    // isRetired is asked after the await, since the account can change while the request runs.
    if (!this.isOneTimePending || this.stores.isRetired || !(await this.reloadLists())) return 'updateFailed';
    // The alert may have fired while its new price was typed. One that still waits must not get a twin.
    if (priceAlertStore.hasPendingAlert(alertId)) return 'updateFailed';
    // Listed as triggered, it is replaced; in neither list, it is gone, and create makes no
    // double.
    return priceAlertStore.hasTriggeredAlert(alertId)
      ? this.replace(alertId, alertDto)
      : this.create(alertDto);
  }

  private async reloadLists(): Promise<boolean> {
    const { reloadPending, reloadTriggered } = this.stores.priceAlertStore;
    try {
      // Both must arrive. With one list out of date, alert 5 could seem to be in neither, and
      // update would make a second one.
      await Promise.all([reloadPending(), reloadTriggered()]);
      return true;
    } catch {
      return false; // The store has logged it.
    }
  }

  private buildDefinition(): AlertDto | undefined {
    const { isBuy, isRepeatable, marketPrice, noteInputStore, symbolName, targetPrice, value } = this;
    // Without both numbers no direction can be worked out. The submit then ends as 'unsent', which
    // finish passes over without a toast.
    if (marketPrice === undefined || !Number.isFinite(targetPrice)) {
      logger.warn(
        `[CreatePriceAlertViewModel] invalid price(s) for symbol "${symbolName}" ` +
          `(marketPrice="${marketPrice ?? '-'}", target="${value}")`,
      );
      return undefined;
    }
    return {
      triggerFrequency: 0,
      expirationDate: 0,
      description: noteInputStore.value,
      isRepeatable,
      conditions: [
        {
          symbol: symbolName,
          priceType: isBuy ? 'ASK' : 'BID',
          conditionType: resolvePriceAlertConditionType(marketPrice, targetPrice),
          targetPrice,
        },
      ],
      notificationChannels: ['MOBILE_PUSH'],
      logicalOperator: 'OR',
    };
  }

  /**
   * An action of its own, because an action covers an async method only up to its first await.
   */
  private finish(outcome: Outcome): void {
    this.isSubmitting = false;
    // The user sees another account by now, and would look there for the alert.
    if (outcome === 'unsent' || this.stores.isRetired) return;
    // Set before showOutcome, which takes the toast's type from it.
    this.isDone = outcome === 'created' || outcome === 'updated';
    this.showOutcome(outcome);
    if (!this.isDone) return;
    this.stores.navigationStore.closeRoute(this.routeKey);
    if (outcome === 'created') this.followUp();
  }

  /** On the screen below. The question may have to wait there, and the alert stands without an answer. */
  private followUp(): void {
    const { educationViewModel, notificationPermissionRequestViewModel } = this.stores;
    educationViewModel.onHasCreatePriceAlert(true);
    notificationPermissionRequestViewModel.onRequestShowDialog().catch((error) => {
      logger.warn('[CreatePriceAlertViewModel] Failed to ask for notifications', error);
    });
  }

  private showOutcome(outcome: Exclude<Outcome, 'unsent'>): void {
    const { localeStore, notificationsStore, toastStore } = this.stores;
    const { actions } = localeStore.strings.priceAlerts;
    const isHiddenOutside = outcome === 'created' && notificationsStore.isInAppOnly;
    // Functions, so that only the text for this outcome is built.
    const titles = {
      created: () => actions.createSuccessMessage(this.symbolName, this.value),
      createFailed: () => actions.createErrorMessage,
      updated: () => actions.updatedSuccessMessage,
      updateFailed: () => actions.updatedErrorMessage,
    };
    toastStore.show({
      id: TOAST_ID,
      title: titles[outcome](),
      ...(isHiddenOutside && { description: actions.inAppOnly, visibilityDuration: LONG_TOAST_MS }),
      type: this.isDone ? ToastType.Info : ToastType.Error,
      numberOfLines: isHiddenOutside ? undefined : 2,
      // An ordinary toast would be lost while any other one shows.
      fromWs: true,
    });
  }

  /**
   * Called before the definition is built, so a press that sends nothing is tracked as well.
   */
  private trackPress(linkText: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: 'Create price alert modal',
    });
  }
}
