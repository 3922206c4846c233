import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { isRTL, setLayoutDirection } from '#/platform/language/layoutDirection';
import { reloadApp } from '#/platform/lifecycle/reloadApp';
import { MmkvStorage, type PersistStorage } from '#/state/MmkvStorage';
import { localisationStore } from '#/state/persisted/storageRegistry';

const APPLIED_RTL_KEY = 'applied-rtl-key';
const RESUME_FLOW_AFTER_RESTART_KEY = 'resume-flow-after-restart-key';

/** How soon after a restart the user still expects to be where it began. */
const RESUME_WITHIN_MS = 60_000;

export const RtlRestartPhase = { Idle: 'idle', Unmounting: 'unmounting', Reloading: 'reloading' } as const;

type Dependencies = {
  appliedRTLStorage: PersistStorage<boolean>;
  /** When the restart was, in milliseconds. */
  resumeFlowStorage: PersistStorage<number>;
};

/** Changes the direction of the whole app. It applies only when the app starts, so each change is a restart. */
export class RtlRestartService {
  phase: (typeof RtlRestartPhase)[keyof typeof RtlRestartPhase] = RtlRestartPhase.Idle;
  /** The direction that the last restart brought, where one is known. */
  appliedRTL: boolean | undefined = undefined;
  /** Whether the user was in the middle of something when the language changed. */
  isRelaunchedToResumeFlow = false;

  private readonly dependencies: Dependencies;
  private resumesFlowAfterRestart = false;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      phase: observable,
      appliedRTL: observable,
      isRelaunchedToResumeFlow: observable,
      isRestartPending: computed,
      requestRestart: actionBound,
      requestDirectionFlip: actionBound,
      resumeFlowAfterRestart: actionBound,
    });
    this.hydrate();
  }

  get isRestartPending(): boolean {
    return this.phase !== RtlRestartPhase.Idle;
  }

  /** False when a restart is already under way. The first one wins. */
  requestRestart(desiredRTL: boolean): boolean {
    return this.claimRestart(desiredRTL, true);
  }

  /** For trying out a layout: the direction is not remembered as that of the language. */
  requestDirectionFlip(desiredRTL: boolean): boolean {
    return this.claimRestart(desiredRTL, false);
  }

  /** The next restart leads the user back to where it began, unless it only tries out a layout. */
  resumeFlowAfterRestart(): void {
    this.resumesFlowAfterRestart = true;
  }

  private claimRestart(desiredRTL: boolean, isPersisted: boolean): boolean {
    if (this.isRestartPending) return false;
    this.phase = RtlRestartPhase.Unmounting;
    // Every screen is taken down before the code starts again.
    requestAnimationFrame(() => setTimeout(() => this.performRestart(desiredRTL, isPersisted), 0));
    return true;
  }

  private performRestart(desiredRTL: boolean, isPersisted: boolean): void {
    // Where none is remembered, the next start would take the direction that is only tried out for a wrong one.
    const languageRTL = isPersisted ? desiredRTL : (this.appliedRTL ?? isRTL);
    runInAction(() => {
      this.phase = RtlRestartPhase.Reloading;
      this.appliedRTL = languageRTL;
    });
    this.remember(languageRTL, isPersisted && this.resumesFlowAfterRestart);
    this.resumesFlowAfterRestart = false;
    this.reload(desiredRTL);
  }

  private remember(languageRTL: boolean, resumesFlow: boolean): void {
    try {
      this.dependencies.appliedRTLStorage.setSync(languageRTL);
      if (resumesFlow) this.dependencies.resumeFlowStorage.setSync(Date.now());
    } catch (error) {
      logger.error('[RtlRestartService] Error storing the direction', error);
    }
  }

  private async reload(desiredRTL: boolean): Promise<void> {
    try {
      setLayoutDirection(desiredRTL);
      await reloadApp();
    } catch (error) {
      logger.error('[RtlRestartService] Error reloading the app', error);
      this.takeResumeMark();
      // The screens come back. The direction follows at the next start.
      runInAction(() => {
        this.phase = RtlRestartPhase.Idle;
      });
    }
  }

  private hydrate(): void {
    try {
      this.appliedRTL = this.dependencies.appliedRTLStorage.getSync();
    } catch (error) {
      logger.error('[RtlRestartService] Error hydrating applied RTL', error);
    }
    const restartedAt = this.takeResumeMark();
    this.isRelaunchedToResumeFlow = restartedAt !== undefined && Date.now() - restartedAt < RESUME_WITHIN_MS;
  }

  /** One start at most follows the mark. */
  private takeResumeMark(): number | undefined {
    const { resumeFlowStorage } = this.dependencies;
    try {
      const restartedAt = resumeFlowStorage.getSync();
      resumeFlowStorage.setSync(undefined);
      return restartedAt;
    } catch (error) {
      logger.error('[RtlRestartService] Error hydrating resume flow', error);
      return undefined;
    }
  }
}

export const rtlRestartService = new RtlRestartService({
  appliedRTLStorage: new MmkvStorage({ instance: localisationStore, key: APPLIED_RTL_KEY }),
  resumeFlowStorage: new MmkvStorage({ instance: localisationStore, key: RESUME_FLOW_AFTER_RESTART_KEY }),
});
