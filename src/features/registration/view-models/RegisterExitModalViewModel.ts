import { actionBound, makeObservable, observable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { writeToSupport } from '../logic/writeToSupport';
import type { RegistrationStatusStore } from '../stores/RegistrationStatusStore';

type Dependencies = {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack' | 'onEmailPress'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'finishTriage' | 'isPending'>;
};

/** Offers whoever wants to close the registration a pause, or help. */
export class RegisterExitModalViewModel {
  visible = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      visible: observable,
      onOpen: actionBound,
      onClose: actionBound,
      onConfirm: actionBound,
      onContactSupport: actionBound,
    });
  }

  onOpen(): void {
    this.visible = true;
  }

  onClose(): void {
    this.visible = false;
  }

  onConfirm(): void {
    this.onClose();
    const { appNavigationStore, registrationStatusStore } = this.dependencies;
    // Whoever is signed in has no step to go back to, but the app, which leads here again.
    if (registrationStatusStore.isPending) registrationStatusStore.finishTriage();
    else appNavigationStore.navigateBack();
  }

  onContactSupport(): void {
    this.onClose();
    writeToSupport(this.dependencies);
  }
}
