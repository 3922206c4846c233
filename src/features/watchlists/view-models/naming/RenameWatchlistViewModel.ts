/*
 * Renames one of the user's lists in a sheet that isShowing opens and closes, without a route of
 * its own. Opening fills the name field with the current name. Saving goes through the submit of
 * the base class, and only a success closes the sheet, resets the submitted flag and sends the
 * event.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { Watchlist } from '../../logic/Watchlist';
import type { WatchlistStore } from '../../stores/WatchlistStore';
import { type WatchlistNameDependencies, WatchlistNameViewModel } from './WatchlistNameViewModel';

export type RenameWatchlistDependencies = WatchlistNameDependencies & {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly watchlistStore: Pick<WatchlistStore, 'completeRecords' | 'renameWatchlist'>;
};

/** The sheet of the editor in which its list gets another name. */
export class RenameWatchlistViewModel extends WatchlistNameViewModel<RenameWatchlistDependencies> {
  isShowing = false;

  private readonly watchlistId: number;

  constructor(stores: RenameWatchlistDependencies, { watchlistId }: { watchlistId: number }) {
    super(stores);
    this.watchlistId = watchlistId;
    makeObservable(this, {
      isShowing: observable,
      watchlist: computed,
      onShowModalPress: actionBound,
      onCloseModalPress: actionBound,
    });
  }

  get watchlist(): Watchlist | undefined {
    return this.stores.watchlistStore.completeRecords.find(({ id }) => id === this.watchlistId);
  }

  /**
   * The list itself is left out, so that its present name does not count as taken.
   */
  override get existingWatchlistNames(): string[] {
    return this.stores.watchlistStore.completeRecords
      .filter(({ id }) => id !== this.watchlistId)
      .map(({ name }) => name);
  }

  /**
   * Adds two cases to the base rule: the list is gone, or the name has not changed. The old name
   * is trimmed first, so a stored 'Tech ' and an entered 'Tech' count as the same.
   */
  override get isButtonDisabled(): boolean {
    return super.isButtonDisabled || !this.watchlist || this.name === this.watchlist.name.trim();
  }

  onShowModalPress(): void {
    this.valueNameStore.setValue(this.watchlist?.name ?? '');
    this.isShowing = true;
  }

  onCloseModalPress(): void {
    this.isShowing = false;
  }

  readonly renameWatchlist = async (): Promise<void> => {
    const { watchlist } = this;
    if (!watchlist || this.isButtonDisabled) return;
    // Kept before the request, as the field may change while it runs and the event has to report
    // the name from this press.
    const newName = this.name;
    const { success, error } = this.texts.editWatchlistScreen.rename;
    const renamed = await this.submit(
      async (name) => {
        // The callback returns true in place of a list, which lets the check below tell success
        // from failure.
        await this.stores.watchlistStore.renameWatchlist.fetch({ watchlist, name });
        return true;
      },
      { success: () => success(watchlist.name), error },
    );
    if (!renamed) return;
    this.onCloseModalPress();
    // This view model outlives its sheet. With the flag left set, onSubmitEditing would return at
    // once at the next renaming.
    this.setSubmitted(false);
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: 'User Watchlists - Edit Symbol',
      location: 'Watchlist - Rename Watchlist',
      type: 'Click',
      link_text: 'Save',
      selected_name: `from: ${watchlist.name} to: ${newName}`,
    });
  };

  /** The done key also closes the sheet when there is nothing to send. */
  readonly onSubmitEditing = async (): Promise<void> => {
    // Checked first, so the key cannot close the sheet after the name has been submitted.
    if (this.isSubmitted) return;
    if (this.isButtonDisabled) this.onCloseModalPress();
    else await this.renameWatchlist();
  };
}
