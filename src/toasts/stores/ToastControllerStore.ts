import { actionBound, makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import {
  MAX_VISIBLE_TOASTS,
  TOAST_POST_ANIMATION_DURATION,
  TOAST_VISIBILITY_DURATION,
  type Toast,
} from '../logic/toastOptions';

type Timer = ReturnType<typeof setTimeout>;

/** The toasts of one host, oldest first. */
export class ToastControllerStore {
  toasts: readonly Toast[] = [];

  private readonly visibilityTimeouts = new Map<string, Timer>();
  private readonly removalTimeouts = new Set<Timer>();
  private readonly skipControllerAutoHideTimer: boolean;

  constructor({ skipControllerAutoHideTimer = false } = {}) {
    this.skipControllerAutoHideTimer = skipControllerAutoHideTimer;
    makeObservable(this, {
      toasts: observableRef,
      show: actionBound,
      hide: actionBound,
      onToastPress: actionBound,
      hideAll: actionBound,
      onUnmounted: actionBound,
    });
  }

  show(toast: Toast): void {
    if (!toast.fromWs && this.toasts.some(({ fromWs }) => !fromWs)) {
      const { id: toastId, title } = toast;
      logger.debug('[ToastControllerStore] non-WS toast ignored due to existing non-WS toast', {
        toastId,
        title,
      });
      return;
    }
    const toasts = [...this.toasts, toast];
    if (toasts.length > MAX_VISIBLE_TOASTS) this.clearVisibilityTimeout(toasts.shift()!.id);
    this.toasts = toasts;
    if (toast.autoHide && !this.skipControllerAutoHideTimer) {
      this.scheduleAutoHide(toast.id, toast.visibilityDuration ?? TOAST_VISIBILITY_DURATION);
    }
  }

  hide(id: string): void {
    this.clearVisibilityTimeout(id);
    this.toasts = this.toasts.filter((toast) => toast.id !== id);
  }

  /** A toast without an action of its own stays where it is. */
  onToastPress(id: string): void {
    const toast = this.toasts.find((listed) => listed.id === id);
    if (!toast?.onToastPress) return;
    toast.onToastPress();
    this.hide(id);
  }

  /** Has all toasts leave, or those that a navigation clears. */
  hideAll(all: boolean): void {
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
      });
    }, TOAST_POST_ANIMATION_DURATION);
    this.removalTimeouts.add(timer);
  }

  onUnmounted(): void {
    this.cleanUpTimeouts();
    this.toasts = [];
  }

  private scheduleAutoHide(id: string, delay: number): void {
    this.clearVisibilityTimeout(id);
    this.visibilityTimeouts.set(
      id,
      setTimeout(() => this.hide(id), delay),
    );
  }

  private clearVisibilityTimeout(id: string): void {
    clearTimeout(this.visibilityTimeouts.get(id));
    this.visibilityTimeouts.delete(id);
  }

  private cleanUpTimeouts(): void {
    for (const timer of [...this.visibilityTimeouts.values(), ...this.removalTimeouts]) clearTimeout(timer);
    this.visibilityTimeouts.clear();
    this.removalTimeouts.clear();
  }
}
