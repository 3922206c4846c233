/*
 * Remembers for each account whether the chart is shown, in memory for the screens and in storage
 * for the next start. Storage is read once, in the constructor, and written at each change.
 */
import { actionBound, computed, makeObservable, observableRef } from 'mobx';
import { logger } from '#/logging/logger';
import type { PersistStorage } from '#/state/MmkvStorage';

/** By the account's id. */
type Visibility = Readonly<Record<string, boolean>>;

type Dependencies = { readonly activeTradingAccountStore: { readonly activeAccountId: string | undefined } };

/** Whether the screens that manage a trade show its chart. Each account remembers its own choice. */
export class ManageTradeChartVisibilityStore {
  private readonly dependencies: Dependencies;
  private readonly storage: PersistStorage<Visibility>;
  private visibility: Visibility;

  constructor(dependencies: Dependencies, { storage }: { storage: PersistStorage<Visibility> }) {
    this.dependencies = dependencies;
    this.storage = storage;
    this.visibility = this.read();
    makeObservable<this, 'visibility'>(this, {
      visibility: observableRef,
      isVisible: computed,
      setVisible: actionBound,
    });
  }

  get isVisible(): boolean {
    const { activeAccountId } = this.dependencies.activeTradingAccountStore;
    // The chart shows unless the account has stored false. With { a: false }, account a gets
    // false, while account b and a missing account get true.
    return !activeAccountId || (this.visibility[activeAccountId] ?? true);
  }

  setVisible(visible: boolean): void {
    const { activeAccountId } = this.dependencies.activeTradingAccountStore;
    if (!activeAccountId) return;
    // A new object is needed, since the field is observed by reference and a change inside the old
    // one would go unnoticed. The spread keeps the choices of the other accounts.
    this.visibility = { ...this.visibility, [activeAccountId]: visible };
    this.storage.setSync(this.visibility);
  }

  private read(): Visibility {
    try {
      return this.storage.getSync() ?? {};
    } catch (error) {
      // A failed read is logged and then treated like empty storage, so the chart falls back to
      // being shown.
      logger.error('[ManageTradeChartVisibilityStore] failed to read persisted visibility', error);
      return {};
    }
  }
}
