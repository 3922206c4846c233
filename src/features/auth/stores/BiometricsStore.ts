import { actionBound, makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { appState } from '#/platform/lifecycle/appState';
import { biometrics } from '#/platform/security/biometrics';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';

/** "UNDETERMINED": the phone has no fingerprint or face on file, or keeps them from the app. */
export type BiometricsStatus = 'ON' | 'OFF' | 'UNDETERMINED';

type Options = { storage: PersistStorage<{ status?: BiometricsStatus }>; getReason: () => string };

/** Guards the app of a signed-in user by fingerprint or face when it starts. */
export class BiometricsStore {
  /** Absent until the user has been asked. */
  status: BiometricsStatus | undefined;
  isBiometricsSupported = false;
  /** The phone is ready to recognise the user, and the app stays covered until it has. */
  isReady: boolean;
  /** The phone has recognised nobody, and asks again when somebody wants it to. */
  isRefused = false;

  private readonly options: Options;

  constructor(options: Options) {
    this.options = options;
    this.status = this.readStatus();
    this.isReady = this.status === 'ON';
    makeObservable(this, {
      status: observable,
      isBiometricsSupported: observable,
      isReady: observable,
      isRefused: observable,
      unlock: actionBound,
      requestBiometricsPermission: actionBound,
      turnOnBiometrics: actionBound,
      turnOffBiometrics: actionBound,
      resetStatus: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    async () => {
      const isSupported = await biometrics.isSupported();
      runInAction(() => {
        this.isBiometricsSupported = isSupported;
      });
      if (!this.isReady) return undefined;
      this.unlock();
      return this.askAgainOnReturn();
    },
    { name: 'BiometricsStore' },
  );

  /** Asks for the first time. Somebody who declines can still turn it on in the settings. */
  async requestBiometricsPermission(): Promise<void> {
    const isAllowed = await biometrics.isAllowed();
    const answer = isAllowed ? await biometrics.ask(this.options.getReason()) : 'notSetUp';
    this.setStatus(
      { recognised: 'ON', refused: 'OFF', notSetUp: 'UNDETERMINED' }[answer] as BiometricsStatus,
    );
  }

  async turnOnBiometrics(): Promise<void> {
    await this.requestBiometricsPermission();
  }

  /** Whoever holds the unlocked phone must not be able to turn the guard off. */
  async turnOffBiometrics(): Promise<void> {
    const answer = await biometrics.ask(this.options.getReason());
    if (answer !== 'refused') this.setStatus('OFF');
  }

  /** For the end of a session. A closed lock stays closed: the app is about to start anew, and may lead nowhere before. */
  async resetStatus(): Promise<void> {
    this.setStatus(undefined);
  }

  /** Has the phone ask who holds it, and opens the app to its owner. */
  async unlock(): Promise<void> {
    this.isRefused = false;
    const answer = await biometrics.ask(this.options.getReason()).catch((error: unknown) => {
      logger.warn('[BiometricsStore] The phone could not ask', error);
      return 'refused';
    });
    // The phone's own lock is all that is left when its owner has removed every fingerprint.
    if (answer === 'notSetUp') this.setStatus('UNDETERMINED');
    if (answer !== 'refused') this.setIsReady(false);
    runInAction(() => {
      this.isRefused = answer === 'refused';
    });
  }

  private askAgainOnReturn() {
    let previous = appState.current;
    return appState.subscribe((status) => {
      if (previous === 'background' && status === 'active' && this.isReady) this.unlock();
      previous = status === 'inactive' ? previous : status;
    });
  }

  private readStatus(): BiometricsStatus | undefined {
    try {
      return this.options.storage.getSync()?.status;
    } catch (error) {
      logger.error('[BiometricsStore] The status cannot be read', error);
      return undefined;
    }
  }

  private setStatus(status: BiometricsStatus | undefined): void {
    runInAction(() => {
      this.status = status;
    });
    this.options.storage.setSync(status && { status });
  }

  private setIsReady(isReady: boolean): void {
    runInAction(() => {
      this.isReady = isReady;
    });
  }
}
