import { action, makeObservable, observable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { ValueStore } from '#/state/ValueStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { Watchlist } from '../../logic/Watchlist';
import { extractErrorCode, WatchlistErrorCode } from '../../logic/watchlistErrors';
import { hideWatchlistToast, replaceWatchlistToast } from './showWatchlistToast';
import { validateWatchlistName } from './watchlistNames';

export type WatchlistNameDependencies = {
  readonly isRetired: boolean;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
  readonly watchlistStore: { readonly completeRecords: readonly Watchlist[] };
};

/** A sheet in which the user names a list. One press of its button, or of the done key, sends one request. */
export abstract class WatchlistNameViewModel<Stores extends WatchlistNameDependencies> {
  /** From the press on, unless it fails: after a success the sheet only has to go. */
  isSubmitted = false;
  readonly valueNameStore = new ValueStore<string>('', {
    validate: (name) => validateWatchlistName(name, this.existingWatchlistNames, this.texts.errors),
  });

  protected readonly stores: Stores;

  constructor(stores: Stores) {
    this.stores = stores;
    makeObservable<this, 'setSubmitted'>(this, { isSubmitted: observable, setSubmitted: action });
  }

  get existingWatchlistNames(): string[] {
    return this.stores.watchlistStore.completeRecords.map(({ name }) => name);
  }

  get isLoading(): boolean {
    return this.isSubmitted;
  }

  /** Not once it is sent: the new list itself bears the name by then. */
  get nameError(): string | undefined {
    return this.isSubmitted ? undefined : this.valueNameStore.error;
  }

  get isButtonDisabled(): boolean {
    return this.isSubmitted || this.name === '' || this.valueNameStore.error !== undefined;
  }

  protected get name(): string {
    return this.valueNameStore.value.trim();
  }

  protected get texts() {
    return this.stores.localeStore.strings.watchlistsScreen;
  }

  /** Says what became of it. Gives nothing when that was nothing. */
  protected async submit<Result>(
    send: (name: string) => Promise<Result>,
    { success, error }: { success: (result: Result) => string; error: string },
  ): Promise<Result | null> {
    if (this.isButtonDisabled) return null;
    this.setSubmitted(true);
    hideWatchlistToast(this.stores);
    try {
      const result = await send(this.name);
      replaceWatchlistToast(this.stores, success(result));
      return result;
    } catch (failure) {
      this.setSubmitted(false);
      const isNameTaken = extractErrorCode(failure) === WatchlistErrorCode.EXISTING_NAME;
      const title = isNameTaken ? this.texts.createWatchlistScreen.toast.existingNameError : error;
      replaceWatchlistToast(this.stores, title, { isError: true });
      return null;
    }
  }

  protected setSubmitted(isSubmitted: boolean): void {
    this.isSubmitted = isSubmitted;
  }
}
