import { actionBound, makeObservable, observableRef } from 'mobx';
import { logger } from '#/logging/logger';
import { randomUuid } from '#/platform/security/randomUuid';
import { completeToast, type ToastOptions } from '../logic/toastOptions';
import type { ToastControllerStore } from './ToastControllerStore';

/**
 * Where every feature shows its toasts. They go to the host that was mounted last, so that one raised while a
 * sheet is open shows on top of the sheet.
 */
export class ToastStore {
  controllers: readonly ToastControllerStore[] = [];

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
    return () => this.onUnmounted(controller);
  }

  onUnmounted(controller: ToastControllerStore): void {
    const unfinished = controller.onUnmounted();
    this.controllers = this.controllers.filter((other) => other !== controller);
    // What a sheet said about itself goes with it. A margin call or a failed trade was only shown there.
    for (const toast of unfinished) if (toast.fromWs) this.controllers.at(-1)?.show(toast);
  }

  show(options: ToastOptions): void {
    const controller = this.controllers.at(-1);
    if (!controller) {
      logger.warn('[ToastStore] no available toast refs to show toast for', options);
      return;
    }
    controller.show(completeToast(options, randomUuid()));
  }

  hide(id: string): void {
    for (const controller of this.controllers) controller.hide(id);
  }

  clearOnNavigation(): void {
    for (const controller of this.controllers) controller.hideAll(false);
  }

  clearAll(): void {
    for (const controller of this.controllers) controller.hideAll(true);
  }
}
