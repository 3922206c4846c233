/*
 * Drives a form whose fields come from the client area, and opens the demo or live account that it
 * describes. `onShow` empties the form and loads the schema of a permitted kind, `onModeChange`
 * only swaps the schema, and `onSubmit` validates, opens the account and reports to the callback
 * from the constructor. `mode` ties these together, since it picks both the schema request and the
 * kind that is opened.
 */
import { actionBound, makeObservable, observable, runInAction } from 'mobx';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { CommandStore } from '#/state/CommandStore';
import {
  type ScaAccountRequirementField,
  scaAccountRequirementFieldsToFormSchema,
} from '../logic/accountForm';
import { describeOpeningError, type OpeningErrorTexts } from '../logic/describeOpeningError';
import { PlatformTypes } from '../logic/TradingAccount';
import { DynamicFormStore } from '../stores/DynamicFormStore';
import {
  type AccountKind,
  type OpenerDependencies,
  TradingAccountOpener,
} from '../stores/TradingAccountOpener';

export type NewTradingAccountDependencies = OpenerDependencies &
  OpeningErrorTexts & {
    readonly networkStore: {
      readonly scaHttpClient: Pick<
        ScaHttpClient,
        'getDemoAccountRequirements' | 'getLiveAccountRequirements'
      >;
    };
    readonly userProfileStore: Pick<UserProfileStore, 'canCreateLiveAccount'>;
  };

/** Opens a further account for somebody who has one, by the form that the client area describes. */
export class NewTradingAccountFormViewModel {
  mode: AccountKind = 'demo';
  /** Why there is no account yet. */
  submitError: string | undefined = undefined;
  readonly store: DynamicFormStore;

  private readonly dependencies: NewTradingAccountDependencies;
  private readonly onOpened: () => void;
  private readonly submitRequest: CommandStore<void>;

  constructor(dependencies: NewTradingAccountDependencies, { onSubmit }: { onSubmit: () => void }) {
    this.dependencies = dependencies;
    this.onOpened = onSubmit;
    this.store = new DynamicFormStore(dependencies, {
      // The arrow reads `mode` when the store asks for a schema, so one form store serves both
      // kinds.
      fetchSchema: () => this.fetchSchema(),
      // The only platform on which this app trades.
      initialValues: { platformType: String(PlatformTypes.Zelvarin) },
    });
    const opener = new TradingAccountOpener(dependencies);
    this.submitRequest = new CommandStore(async () => {
      // The list is reloaded only after the account has been opened; if opening fails, the second
      // step is skipped.
      await opener.open(this.mode, this.store.values);
      await opener.reloadAccounts();
    });
    makeObservable(this, {
      mode: observable,
      submitError: observable,
      onShow: actionBound,
      onModeChange: actionBound,
    });
  }

  get availableModes(): readonly AccountKind[] {
    return this.dependencies.userProfileStore.canCreateLiveAccount ? ['live', 'demo'] : ['demo'];
  }

  get isSubmitting(): boolean {
    return this.submitRequest.isLoading;
  }

  /** Begins anew, with a live account where the user may have one. */
  onShow(mode: AccountKind = 'live'): void {
    // The reset stands here and not in `load`, because `onModeChange` shares `load` and has to
    // keep what was entered.
    this.store.reset();
    // With only demo accounts available, a call without a kind asks for 'live' and ends up with
    // 'demo'.
    this.load(this.availableModes.includes(mode) ? mode : 'demo');
  }

  /** What has been entered stays where the other form has the same question. */
  onModeChange(mode: AccountKind): void {
    if (mode !== this.mode && !this.isSubmitting && this.availableModes.includes(mode)) this.load(mode);
  }

  readonly onSubmit = async (): Promise<void> => {
    // A second press during a submission does nothing, and an invalid form sends no request.
    if (this.isSubmitting || !this.store.validate()) return;
    this.setSubmitError(undefined);
    try {
      await this.submitRequest.fetch();
      // Must follow the awaited command: the modal passes its `onClose`, which refuses to close
      // while `isSubmitting` is true.
      this.onOpened();
    } catch (error) {
      logger.warn('[NewTradingAccountFormViewModel] No account was opened', error);
      this.setSubmitError(describeOpeningError(error, this.dependencies));
    }
  };

  private load(mode: AccountKind): void {
    // Set before `loadSchema`, because `fetchSchema` chooses its request by `mode`.
    this.mode = mode;
    this.submitError = undefined;
    this.store.loadSchema();
  }

  private async fetchSchema() {
    const { scaHttpClient } = this.dependencies.networkStore;
    const fields =
      this.mode === 'live'
        ? await scaHttpClient.getLiveAccountRequirements()
        : await scaHttpClient.getDemoAccountRequirements();
    return scaAccountRequirementFieldsToFormSchema(fields as ScaAccountRequirementField[]);
  }

  private setSubmitError(text: string | undefined): void {
    // After an `await` the code no longer runs inside a MobX action, so the write gets one of its
    // own.
    runInAction(() => {
      this.submitError = text;
    });
  }
}
