/*
 * Takes one trading account from the press that picks it to the toast that tells how its password
 * reset ended. The stored account decides whether the sheet is open, and confirming sends that
 * account's id through a command. The command's loading state guards both confirming and closing,
 * so a running request keeps its sheet.
 */
import { actionBound, makeObservable, observableRef } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { CommandStore } from '#/state/CommandStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type Dependencies = {
  readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'resetAccountPassword'> };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

/** Has the client area send a new trading password. Its sheet is open while there is an account. */
export class ResetTradingPasswordViewModel {
  targetAccount: TradingAccount | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly resetCommand: CommandStore<void, number>;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.resetCommand = new CommandStore(
      (id) => dependencies.networkStore.scaHttpClient.resetAccountPassword(id),
      { onError: (error) => logger.error('[ResetTradingPassword] failed to reset password', error) },
    );
    makeObservable(this, {
      targetAccount: observableRef,
      onResetPasswordPress: actionBound,
      onClose: actionBound,
    });
  }

  get isOpen(): boolean {
    return this.targetAccount !== undefined;
  }

  get isLoading(): boolean {
    return this.resetCommand.isLoading;
  }

  onResetPasswordPress(account: TradingAccount): void {
    this.targetAccount = account;
  }

  readonly onConfirm = async (): Promise<void> => {
    const account = this.targetAccount;
    // A second press during a request ends here, so it sends nothing.
    if (!account || this.isLoading) return;
    const { localeStore, toastStore } = this.dependencies;
    const texts = localeStore.strings.portfolioScreen.tradingAccounts.resetPassword;
    try {
      // A failure is logged by the command's onError and told by the catch, which returns before
      // onClose and so leaves the sheet open for another try.
      await this.resetCommand.fetch(account.id);
    } catch {
      toastStore.show({ type: ToastType.Error, title: texts.errorToastTitle });
      return;
    }
    toastStore.show({
      type: ToastType.Success,
      title: texts.successToastTitle,
      description: texts.successToastDescription(account.login),
    });
    // Another account can be picked during the wait, as onResetPasswordPress has no loading guard.
    // Its sheet must stay open.
    if (this.targetAccount?.accountId === account.accountId) this.onClose();
  };

  onClose(): void {
    // Ignored while a request runs.
    if (!this.isLoading) this.targetAccount = undefined;
  }
}
