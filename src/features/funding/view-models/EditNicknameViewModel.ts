/*
 * Runs the renaming of a trading account, from the prefilled field to the toast with the outcome.
 * The target account is both the subject of the edit and the open state of the sheet, and
 * validation compares the text with that account's present name. A confirm sends the trimmed name,
 * refreshes the account list and then closes the sheet, while a failure leaves sheet and text in
 * place for another try.
 */
import { actionBound, makeObservable, observableRef } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { CommandStore } from '#/state/CommandStore';
import { ValueStore } from '#/state/ValueStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type Dependencies = {
  readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'updateAccount'> };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'onRefresh'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

/** Gives a trading account another name. Its sheet is open while there is an account. */
export class EditNicknameViewModel {
  targetAccount: TradingAccount | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly nicknameStore: ValueStore<string>;
  private readonly updateCommand: CommandStore<void, { account: TradingAccount; nickname: string }>;

  /**
   * The validator is wrapped in a function because it needs the view model's current target and
   * strings each time it runs.
   */
  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.nicknameStore = new ValueStore<string>('', { validate: (nickname) => this.validate(nickname) });
    this.updateCommand = new CommandStore(
      async ({ account: { id, isDemo }, nickname }) => {
        // A rejection here skips the refresh and reaches onConfirm as a failure.
        await dependencies.networkStore.scaHttpClient.updateAccount(id, { nickname }, isDemo);
        // The account has its new name, whether or not the list can be read.
        await dependencies.tradingAccountsStore.onRefresh().catch(() => {});
      },
      { onError: (error) => logger.error('[EditNickname] failed to update nickname', error) },
    );
    makeObservable<this, 'close'>(this, {
      targetAccount: observableRef,
      onEditNicknamePress: actionBound,
      close: actionBound,
    });
  }

  get isOpen(): boolean {
    return this.targetAccount !== undefined;
  }

  get nickname(): string {
    return this.nicknameStore.value;
  }

  get nicknameError(): string | undefined {
    return this.nicknameStore.error;
  }

  get isLoading(): boolean {
    return this.updateCommand.isLoading;
  }

  /**
   * The account is checked as well as the error, so nothing can be confirmed while the sheet is
   * closed.
   */
  get isConfirmDisabled(): boolean {
    return this.isLoading || !this.targetAccount || this.nicknameError !== undefined;
  }

  /**
   * An empty nickname falls through to the account name, which ?? would not do.
   */
  get currentName(): string | undefined {
    return this.targetAccount?.nickname || this.targetAccount?.accountName;
  }

  /**
   * The account is set first, because currentName reads from it. The prefilled name counts as
   * unchanged until it is edited.
   */
  onEditNicknamePress(account: TradingAccount): void {
    this.targetAccount = account;
    this.nicknameStore.setValue(this.currentName ?? '');
  }

  readonly onChangeNickname = (text: string): void => this.nicknameStore.setValue(text);

  readonly onConfirm = async (): Promise<void> => {
    const account = this.targetAccount;
    if (this.isConfirmDisabled || !account) return;
    const { toastStore } = this.dependencies;
    // Trimmed as in validate, so the name sent is the one that was checked.
    const nickname = this.nickname.trim();
    try {
      await this.updateCommand.fetch({ account, nickname });
    } catch {
      toastStore.show({ type: ToastType.Error, title: this.strings.errorToastTitle });
      return;
    }
    toastStore.show({
      type: ToastType.Success,
      title: this.strings.successToastTitle,
      description: this.strings.successToastDescription(account.login, nickname),
    });
    // Calls close directly, past the loading check in onClose. If another account has become the
    // target meanwhile, its edit is kept.
    if (this.targetAccount?.accountId === account.accountId) this.close();
  };

  /**
   * Does nothing during an update, so the sheet waits for the outcome.
   */
  readonly onClose = (): void => {
    if (!this.isLoading) this.close();
  };

  /**
   * Clears the text along with the account, so no draft is carried over.
   */
  private close(): void {
    this.targetAccount = undefined;
    this.nicknameStore.reset();
  }

  /**
   * For an account named "Main", the text " Main " trims to the same name and is refused as
   * unchanged, and a text of spaces is refused as missing. The comparison is case-sensitive, so
   * "main" passes.
   */
  private validate(text: string): string | undefined {
    const nickname = text.trim();
    if (!nickname) return this.strings.nicknameRequiredError;
    return nickname === this.currentName ? this.strings.nicknameUnchangedError : undefined;
  }

  private get strings() {
    return this.dependencies.localeStore.strings.portfolioScreen.tradingAccounts.editNickname;
  }
}
