import { actionBound, makeObservable, observableRef } from 'mobx';
import { randomUuid } from '#/platform/security/randomUuid';
import { completeToast, type ToastOptions } from '../logic/toastOptions';
import { ToastControllerStore } from './ToastControllerStore';

/**
 * Where every feature shows its toasts. They go to the host that was mounted last, which lies over the others.
 */
export class ToastStore {
  controllers: readonly ToastControllerStore[] = [];

  /** Keeps what is shown while nothing of the app is drawn, for the first host. */
  private readonly waiting = new ToastControllerStore({ skipControllerAutoHideTimer: true });

  constructor() {
    makeObservable(this, {
      controllers: observableRef,
      onMounted: actionBound,
      onUnmounted: actionBound,
      show: actionBound,
      hide: actionBound,
      clearOnNavigation: actionBound,
      clearAll: actionBound,
    });
  }

  /** Returns what the host calls when it goes away. */
  onMounted(controller: ToastControllerStore): () => void {
    this.controllers = [...this.controllers, controller];
    for (const toast of this.waiting.onUnmounted()) controller.show(toast);
    return () => this.onUnmounted(controller);
  }

  onUnmounted(controller: ToastControllerStore): void {
    const unfinished = controller.onUnmounted();
    this.controllers = this.controllers.filter((other) => other !== controller);
    // What a sheet said about itself goes with it. A margin call or a failed trade was only shown there.
    for (const toast of unfinished) if (toast.fromWs) this.uppermost.show(toast);
  }

  show(options: ToastOptions): void {
    this.uppermost.show(completeToast(options, randomUuid()));
  }

  hide(id: string): void {
    for (const controller of this.all) controller.hide(id);
  }

  clearOnNavigation(): void {
    for (const controller of this.all) controller.hideAll(false);
  }

  clearAll(): void {
    for (const controller of this.all) controller.hideAll(true);
  }

  private get all(): readonly ToastControllerStore[] {
    return [this.waiting, ...this.controllers];
  }

  private get uppermost(): ToastControllerStore {
    return this.controllers.at(-1) ?? this.waiting;
  }
}
