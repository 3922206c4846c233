/*
 * Holds the selected tab of an instrument's screen and builds the localised tab options, against
 * which a new choice is checked.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';

export type InstrumentTabType = 'Overview' | 'Info' | 'News';

type Dependencies = { readonly localeStore: Pick<LocaleStore, 'strings'> };

/** Which tab of the instrument's screen is chosen. */
export class InstrumentTabBarViewModel {
  selectedTabType: InstrumentTabType = 'Overview';

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    makeObservable(this, {
      selectedTabType: observable,
      tabOptions: computed,
      onTabValueChange: actionBound,
    });
  }

  /**
   * The values are fixed identifiers and only the labels depend on the language, so a change of
   * language keeps the selection.
   */
  get tabOptions(): { value: InstrumentTabType; label: string }[] {
    const { info, news, overview } = this.stores.localeStore.strings.instrumentScreen.tabs;
    return [
      { value: 'Overview', label: overview },
      { value: 'Info', label: info },
      { value: 'News', label: news },
    ];
  }

  onTabValueChange(value: string): void {
    const option = this.tabOptions.find((known) => known.value === value);
    // The incoming value is any string. Only a known option is taken over, which also narrows the
    // type; an unknown value leaves the current tab as it is.
    if (option) this.selectedTabType = option.value;
  }
}
