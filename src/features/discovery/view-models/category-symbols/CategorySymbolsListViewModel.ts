/*
 * Drives a screen that shows one list of instruments, wherever the list comes from. The source in
 * the params decides which CategorySymbols object is created, and this class adds what the screen
 * needs around it: title, info panel, back button and a single state for the content. Button
 * clicks are tracked with a location built from the title.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { InitializerStore } from '#/state/InitializerStore';
import type { CategorySymbolsListParams } from '../../logic/CategorySymbolsSource';
import { getCategoryInfo, getCategoryTitle } from '../../logic/categoryTexts';
import type { CategorySymbols } from './CategorySymbols';
import { type CategorySymbolsDependencies, createCategorySymbols } from './createCategorySymbols';

type Dependencies = CategorySymbolsDependencies & {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack'>;
  readonly localeStore: Pick<LocaleStore, 'strings' | 't'>;
  readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'getCategoryDisplayName'>;
};

/** A list of instruments as a screen of its own. */
export class CategorySymbolsListViewModel {
  readonly list: CategorySymbols;
  isInfoVisible = false;

  private readonly stores: Dependencies;
  private readonly params: CategorySymbolsListParams;

  constructor(stores: Dependencies, params: CategorySymbolsListParams) {
    this.stores = stores;
    this.params = params;
    // Comes after stores and params are set. The callback reads screenLocation when it is called,
    // and the title behind it needs both.
    this.list = createCategorySymbols(stores, {
      source: params.source,
      getScreenId: () => this.screenLocation,
    });
    // The two info methods are bound, so they can be passed as handlers without their object.
    makeObservable(this, { isInfoVisible: observable, onInfoPress: actionBound, onInfoClose: actionBound });
  }

  /**
   * Undefined for sources that have nothing to start, such as 'browseAll'; whoever runs it must
   * allow for that.
   */
  get initializer(): InitializerStore | undefined {
    return this.list.initializer;
  }

  get title(): string {
    const { discoveryStore, localeStore, mobileSymbolTreeStore } = this.stores;
    const { source } = this.params;
    // A market category has its name from the symbol tree store; the other kinds take theirs from
    // the texts.
    return source.kind === 'browseAll'
      ? mobileSymbolTreeStore.getCategoryDisplayName(source.categoryType)
      : getCategoryTitle(localeStore, source, discoveryStore);
  }

  get infoContent(): { title: string; description: string } | undefined {
    return getCategoryInfo(this.stores.localeStore, this.params.source);
  }

  get screenLocation(): string {
    return `Category Symbols Screen - ${this.title}`;
  }

  /** What is known stays on screen while it is read again, and after a failure. */
  get contentState(): 'success' | 'loading' | 'error' | 'empty' {
    const { symbols, isLoading, isError } = this.list;
    // The order of the checks is the rule: a list with three symbols is 'success' even if isError
    // is true, and 'error' or 'empty' is reached when there are no symbols and nothing is loading.
    if (symbols.length > 0) return 'success';
    if (isLoading) return 'loading';
    return isError ? 'error' : 'empty';
  }

  readonly onBackPress = (): void => {
    // Tracked before navigating, while this screen is still the current one.
    this.trackButton('Back');
    this.stores.appNavigationStore.navigateBack();
  };

  onInfoPress(): void {
    this.trackButton(`${this.title} info`);
    this.isInfoVisible = true;
  }

  onInfoClose(): void {
    this.isInfoVisible = false;
  }

  private trackButton(linkText: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: this.screenLocation,
    });
  }
}
