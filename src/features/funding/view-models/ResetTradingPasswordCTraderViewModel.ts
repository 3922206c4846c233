import { actionBound, makeObservable, observableRef } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';

type Dependencies = {
  /** Opens a page outside the app. */
  readonly openUrl: (url: string) => unknown;
  readonly resetPasswordUrl: string;
};

/** Leads to the platform's own page for a new password. Its sheet is open while there is an account. */
export class ResetTradingPasswordCTraderViewModel {
  targetAccount: TradingAccount | undefined = undefined;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      targetAccount: observableRef,
      onResetPasswordPress: actionBound,
      onClose: actionBound,
    });
  }

  get isOpen(): boolean {
    return this.targetAccount !== undefined;
  }

  onResetPasswordPress(account: TradingAccount): void {
    this.targetAccount = account;
  }

  readonly onResetPasswordLinkPress = (): void => {
    this.dependencies.openUrl(this.dependencies.resetPasswordUrl);
    this.onClose();
  };

  onClose(): void {
    this.targetAccount = undefined;
  }
}
