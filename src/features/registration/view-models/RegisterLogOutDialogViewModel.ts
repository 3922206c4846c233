import { actionBound, makeObservable, observable, runInAction } from 'mobx';
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';

type Dependencies = {
  readonly authStore: Pick<MobileAuthStore, 'clearSession'>;
  /** Leads back to where the registration was opened. */
  readonly exitRegister: () => void;
};

/** The question before a new user leaves the account that they have just made. The app itself goes on. */
export class RegisterLogOutDialogViewModel {
  isVisible = false;
  isLoggingOut = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      isVisible: observable,
      isLoggingOut: observable,
      onShow: actionBound,
      onConfirm: actionBound,
      onCancel: actionBound,
    });
  }

  onShow(): void {
    this.isVisible = true;
  }

  async onConfirm(): Promise<void> {
    if (this.isLoggingOut) return;
    this.isLoggingOut = true;
    await this.dependencies.authStore.clearSession();
    runInAction(() => {
      this.isLoggingOut = false;
      this.isVisible = false;
    });
    this.dependencies.exitRegister();
  }

  onCancel(): void {
    if (!this.isLoggingOut) this.isVisible = false;
  }
}
