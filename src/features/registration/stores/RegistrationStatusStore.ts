import { actionBound, compareShallow, computed, makeObservable, observable, reaction } from 'mobx';
import { InitializerStore } from '#/state/InitializerStore';

type Dependencies = {
  readonly authStore: {
    readonly isAuthorized: boolean;
    readonly isLoading: boolean;
    readonly hasPendingSessionRecovery: boolean;
  };
  readonly userProfileStore: { readonly hasScaUser: boolean };
  /** Whether the app has just started again to change its direction, in the middle of a registration. */
  readonly rtlRestartService: { readonly isRelaunchedToResumeFlow: boolean };
};

/**
 * A registration is pending while somebody is signed in whom the client area does not know. Triage means that
 * the app leads this person back into the registration.
 */
export class RegistrationStatusStore {
  isTriageRequested = false;
  isSignUpInProgress = false;
  hasBeenSignedOut = false;
  hasStartedRegistration = false;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      isTriageRequested: observable,
      isSignUpInProgress: observable,
      hasBeenSignedOut: observable,
      hasStartedRegistration: observable,
      isPending: computed,
      startTriage: actionBound,
      finishTriage: actionBound,
      startSignUp: actionBound,
      finishSignUp: actionBound,
      markSignedOut: actionBound,
      startRegistration: actionBound,
      cancelScaRegistration: actionBound,
      setTriageRequested: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      const { authStore } = this.dependencies;
      return [
        reaction(
          () => [authStore.isLoading, authStore.isAuthorized, authStore.hasPendingSessionRecovery ?? false],
          (states) => {
            if (!states.some(Boolean)) this.markSignedOut();
          },
          { equals: compareShallow, fireImmediately: true },
        ),
        reaction(() => this.isPending, this.onPendingChange),
      ];
    },
    { name: 'RegistrationStatusStore' },
  );

  get isPending(): boolean {
    return this.dependencies.authStore.isAuthorized && !this.dependencies.userProfileStore.hasScaUser;
  }

  get isRelaunchedForLanguageChange(): boolean {
    const { authStore, rtlRestartService } = this.dependencies;
    return authStore.isAuthorized && !this.hasBeenSignedOut && rtlRestartService.isRelaunchedToResumeFlow;
  }

  get isRegisteringThisRun(): boolean {
    return this.dependencies.authStore.isAuthorized && this.hasStartedRegistration;
  }

  get needsTriage(): boolean {
    return this.isPending && this.isTriageRequested;
  }

  startTriage(): void {
    this.isTriageRequested = true;
  }

  finishTriage(): void {
    this.isTriageRequested = false;
  }

  startSignUp(): void {
    this.isSignUpInProgress = true;
  }

  finishSignUp(): void {
    this.isSignUpInProgress = false;
  }

  markSignedOut(): void {
    this.hasBeenSignedOut = true;
    this.hasStartedRegistration = false;
  }

  startRegistration(): void {
    this.hasStartedRegistration = true;
  }

  /** Somebody who is signed in by now goes on with it. */
  cancelScaRegistration(): void {
    if (!this.dependencies.authStore.isAuthorized) this.hasStartedRegistration = false;
  }

  setTriageRequested(value: boolean): void {
    this.isTriageRequested = value;
  }

  /** A registration left over from an earlier run waits until the user asks for it. */
  private readonly onPendingChange = (isPending: boolean): void => {
    const isOfThisRun = isPending && (this.hasBeenSignedOut || this.isRelaunchedForLanguageChange);
    this.setTriageRequested(isOfThisRun);
    if (isOfThisRun) this.startRegistration();
    if (!isPending) this.finishSignUp();
  };
}
