import { actionBound, makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { appState } from '#/platform/lifecycle/appState';
import {
  getToastRank,
  MAX_VISIBLE_TOASTS,
  MAX_WAITING_TOASTS,
  TOAST_POST_ANIMATION_DURATION,
  TOAST_REST_DURATION,
  TOAST_VISIBILITY_DURATION,
  type Toast,
  ToastType,
} from '../logic/toastOptions';

type Timer = ReturnType<typeof setTimeout>;

/** The toasts of one host, oldest first. */
export class ToastControllerStore {
  toasts: readonly Toast[] = [];

  /** Those for which there is no place yet. */
  private waiting: Toast[] = [];
  /** What cancels the auto-hide of each toast. */
  private readonly visibilityTimeouts = new Map<string, () => void>();
  private readonly removalTimeouts = new Set<Timer>();
  private restTimeout: Timer | undefined = undefined;
  private readonly skipControllerAutoHideTimer: boolean;

  constructor({ skipControllerAutoHideTimer = false } = {}) {
    this.skipControllerAutoHideTimer = skipControllerAutoHideTimer;
    makeObservable(this, {
      toasts: observableRef,
      show: actionBound,
      hide: actionBound,
      onToastPress: actionBound,
      onPlaced: actionBound,
      hideAll: actionBound,
      onUnmounted: actionBound,
    });
  }

  show(toast: Toast): void {
    if (!toast.fromWs && [...this.toasts, ...this.waiting].some(({ fromWs }) => !fromWs)) {
      const { id: toastId, title } = toast;
      logger.debug('[ToastControllerStore] non-WS toast ignored due to existing non-WS toast', {
        toastId,
        title,
      });
      return;
    }
    this.waiting.push(toast);
    this.makeRoom();
    this.listWaiting();
    if (this.waiting.length > MAX_WAITING_TOASTS) {
      // A warning, or an error that stays until it is closed, is the last to be given up.
      const dropped =
        this.waiting.find(({ mustBeSeen }) => !mustBeSeen) ??
        this.waiting.find(({ type, autoHide }) => type === ToastType.Error && autoHide) ??
        this.waiting[0];
      this.waiting = this.waiting.filter((other) => other !== dropped);
    }
  }

  hide(id: string): void {
    this.clearVisibilityTimeout(id);
    this.toasts = this.toasts.filter((toast) => toast.id !== id);
    this.waiting = this.waiting.filter((toast) => toast.id !== id);
    this.listWaiting();
  }

  /** A toast without an action of its own stays where it is. */
  onToastPress(id: string): void {
    const toast = this.toasts.find((listed) => listed.id === id);
    if (!toast?.onToastPress) return;
    toast.onToastPress();
    this.hide(id);
  }

  /** A toast may wait beside the screen for room. Its time begins once it is in sight. */
  onPlaced(id: string, isInSight: boolean): void {
    if (!isInSight) this.clearVisibilityTimeout(id);
    else if (!this.visibilityTimeouts.has(id)) this.scheduleAutoHide(id);
  }

  /** Has all toasts leave, or those that a navigation clears. */
  hideAll(all: boolean): void {
    this.waiting = this.waiting.filter((toast) => !all && !toast.clearOnNavigation);
    const hidden = new Set<Toast>();
    const toasts = this.toasts.map((toast) => {
      if (!toast.isVisible || (!all && !toast.clearOnNavigation)) return toast;
      this.clearVisibilityTimeout(toast.id);
      const leaving = { ...toast, isVisible: false };
      hidden.add(leaving);
      return leaving;
    });
    // Each navigation asks for this, and mostly there is nothing to draw again.
    if (hidden.size === 0) return;
    this.toasts = toasts;
    const timer = setTimeout(() => {
      this.removalTimeouts.delete(timer);
      // Only what this clear has hidden: a margin call that came meanwhile must be seen.
      runInAction(() => {
        this.toasts = this.toasts.filter((toast) => !hidden.has(toast));
        this.listWaiting();
      });
    }, TOAST_POST_ANIMATION_DURATION);
    this.removalTimeouts.add(timer);
  }

  /** Gives the toasts that had not had their time. */
  onUnmounted(): Toast[] {
    const unfinished = [...this.toasts, ...this.waiting].filter(({ isVisible }) => isVisible);
    this.cleanUpTimeouts();
    this.toasts = [];
    this.waiting = [];
    return unfinished;
  }

  /** Those that stay until they are closed never take the last place, or all later ones would wait for ever. */
  private get freePlaces(): number {
    const staying = this.toasts.filter(({ autoHide, mustBeSeen }) => mustBeSeen && !autoHide);
    return Math.max(MAX_VISIBLE_TOASTS, staying.length + 1) - this.toasts.length;
  }

  /** Pushes out what matters least, the oldest first, for those that wait. Then it lets the list rest. */
  private makeRoom(): void {
    const lacking = this.waiting.length - this.freePlaces;
    if (lacking <= 0 || this.restTimeout !== undefined) return;
    const least = this.toasts
      .filter(({ isVisible, mustBeSeen }) => !isVisible || !mustBeSeen)
      .toSorted((one, other) => getToastRank(one) - getToastRank(other))
      .slice(0, lacking);
    if (least.length === 0) return;
    for (const { id, isVisible } of least) if (isVisible) this.clearVisibilityTimeout(id);
    this.toasts = this.toasts.filter((toast) => !least.includes(toast));
    this.restTimeout = setTimeout(() => {
      this.restTimeout = undefined;
      runInAction(() => {
        this.makeRoom();
        this.listWaiting();
      });
    }, TOAST_REST_DURATION);
  }

  private listWaiting(): void {
    while (this.waiting.length > 0 && this.freePlaces > 0) {
      const toast = this.waiting.shift()!;
      this.toasts = [...this.toasts, toast];
      this.scheduleAutoHide(toast.id);
    }
  }

  /** In the background nobody reads it, so its time begins anew with the return. */
  private scheduleAutoHide(id: string): void {
    this.clearVisibilityTimeout(id);
    const toast = this.toasts.find((listed) => listed.id === id);
    if (!toast?.autoHide || !toast.isVisible || this.skipControllerAutoHideTimer) return;
    const delay = toast.visibilityDuration ?? TOAST_VISIBILITY_DURATION;
    let timer: Timer | undefined;
    const follow = (status: string) => {
      clearTimeout(timer);
      if (status !== 'background') timer = setTimeout(() => this.hide(id), delay);
    };
    follow(appState.current);
    const stopFollowing = appState.subscribe(follow);
    this.visibilityTimeouts.set(id, () => {
      clearTimeout(timer);
      stopFollowing();
    });
  }

  private clearVisibilityTimeout(id: string): void {
    this.visibilityTimeouts.get(id)?.();
    this.visibilityTimeouts.delete(id);
  }

  private cleanUpTimeouts(): void {
    for (const cancel of this.visibilityTimeouts.values()) cancel();
    for (const timer of this.removalTimeouts) clearTimeout(timer);
    clearTimeout(this.restTimeout);
    this.restTimeout = undefined;
    this.visibilityTimeouts.clear();
    this.removalTimeouts.clear();
  }
}
