import { actionBound, makeObservable, observable } from 'mobx';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';

type Dependencies = { readonly authStore: Pick<MobileAuthStore, 'isLoggingOut' | 'logout'> };

/** The question before a log-out. It cannot be closed while one runs. */
export class LogOutDialogViewModel {
  private readonly authStore: Dependencies['authStore'];
  private _isVisible: boolean;

  constructor({ authStore }: Dependencies) {
    this.authStore = authStore;
    // A log-out drops the account, and with it the view model that began it. Its successor keeps the dialog up.
    this._isVisible = authStore.isLoggingOut;
    makeObservable<this, '_isVisible'>(this, {
      _isVisible: observable,
      onShow: actionBound,
      onConfirm: actionBound,
      onCancel: actionBound,
    });
  }

  get isVisible(): boolean {
    return this._isVisible;
  }

  get isLoggingOut(): boolean {
    return this.authStore.isLoggingOut;
  }

  onShow(): void {
    this._isVisible = true;
  }

  onConfirm(): void {
    if (this.isLoggingOut) return;
    // The store logs a failure, and the buttons come back for another try.
    this.authStore.logout({ reason: LogoutReason.USER_INITIATED }).catch(() => {});
  }

  onCancel(): void {
    if (!this.isLoggingOut) this._isVisible = false;
  }
}
