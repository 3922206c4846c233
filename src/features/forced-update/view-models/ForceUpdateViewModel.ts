/*
 * Compares the running build with the lowest one still allowed, and opens the way to a newer one.
 * On init the kept minimum and the build number are loaded first, then the server is asked. A
 * fresh minimum goes into the same persistent store that requiredUpdate reads, so one judgement
 * serves both the kept and the new answer.
 */
import { computed, makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestStore } from '#/state/RequestStore';
import type { AppDataProvider } from '../logic/AppDataProvider';
import { openNewVersion } from '../logic/openNewVersion';
import { phoneMarket } from '../logic/phoneMarket';

type Dependencies = {
  service: { fetchMinAppVersion: () => Promise<{ minVersionCode: number }> };
  storage: PersistStorage<number>;
  appDataProvider: AppDataProvider;
};

/** Knows whether this build is retired. The last answer is kept, so that being offline is no way around it. */
export class ForceUpdateViewModel {
  currentBuildNumber: number | undefined = undefined;
  readonly persistMinAppVersion: PersistStore<number>;
  readonly request: RequestStore<void>;

  private readonly appDataProvider: AppDataProvider;

  constructor({ service, storage, appDataProvider }: Dependencies) {
    this.appDataProvider = appDataProvider;
    this.persistMinAppVersion = new PersistStore({ storage });
    this.request = new RequestStore(
      async () => {
        const { minVersionCode } = await service.fetchMinAppVersion();
        await this.persistMinAppVersion.set(minVersionCode);
      },
      {
        // A failed request ends in the log and writes nothing, so the kept minimum goes on
        // counting.
        onError: (error) => logger.warn('[ForceUpdateViewModel] error on fetch min app version', error),
      },
    );
    makeObservable(this, { currentBuildNumber: observable, marketLink: computed, requiredUpdate: computed });
  }

  get marketLink(): string | undefined {
    return this.appDataProvider.getMarketLinks()[phoneMarket];
  }

  get requiredUpdate(): boolean {
    const { value: minimum } = this.persistMinAppVersion;
    // What is unknown does not block: a build that is undefined, 0 or NaN gives false, and so does
    // a missing minimum. The minimum itself is still allowed: 121 against 121 gives false, 120
    // against 121 gives true.
    return !!this.currentBuildNumber && !!minimum && this.currentBuildNumber < minimum;
  }

  /** Whatever fails here leaves the rest in force. Tells when it is known what the last answer says of this build. */
  async init(onKeptAnswer = () => {}): Promise<void> {
    // Both must have ended before the caller is told, or a retired build could show its screens
    // for a moment. With allSettled, a failure of one neither stops the other nor rejects init.
    await Promise.allSettled([this.persistMinAppVersion.retrieve(), this.refreshCurrentBuildNumber()]);
    onKeptAnswer();
    // Comes after the callback, so that a slow network does not hold up the screens, and after the
    // retrieval, so that the older number is not read over the newer one.
    await Promise.allSettled([this.request.fetch()]);
  }

  async refreshCurrentBuildNumber(): Promise<void> {
    const buildNumber = await this.appDataProvider.getCurrentBuildNumber();
    // Code behind an await no longer runs inside a MobX action, so the change gets one of its own.
    runInAction(() => {
      this.currentBuildNumber = buildNumber;
    });
  }

  /**
   * An arrow function in a field keeps its this when the view receives it as a bare callback.
   */
  readonly onPressUpdate = async (): Promise<void> => {
    try {
      await openNewVersion(this.marketLink);
    } catch (error) {
      logger.warn('[ForceUpdateViewModel] unable to open update link', error);
    }
  };
}
