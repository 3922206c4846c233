/*
 * Arranges the connector's categories into the app's market categories and puts a ForYou category
 * ahead of them for an authorized user. The raw groups are gathered in appTree, allSortedSymbols
 * ranks the instruments of the whole tree, and marketCategories applies that one order within each
 * category. These are MobX computeds over the injected stores, so a new tree, ranking or language
 * recomputes just what depends on it. Starting the initializer asks for the ranking and, after a
 * delay, keeps the sorted categories and the lookup by instrument observed and therefore cached.
 */
import { autorun, computed, makeObservable, reaction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import { MobileSymbolCategory } from '../logic/MobileSymbolCategory';
import { orderSymbols } from '../logic/orderSymbols';
import { findCategoryTypeFromSubcategoryName, renameSubCategory } from '../logic/subCategories';

export type MobileSymbolTreeCategory = {
  type: MobileSymbolCategory;
  name: string;
  symbols: string[];
  /** By the connector's names, each with its instruments in the connector's order. */
  subcategories?: Map<string, { name: string | undefined; symbols: string[] }>;
  /** So many placeholder rows stand in while nothing is known yet. */
  skeletonCount?: number;
};

type Dependencies = {
  symbolTreeStore: {
    categories: readonly { name: string; symbols: readonly string[] }[];
    availableSymbols: ReadonlySet<string>;
  };
  relevantSymbolsStore: {
    relevantSymbols: readonly string[];
    isLoading: boolean;
    fetch: (symbols: string[]) => unknown;
  };
  authStore: { isAuthorized: boolean };
  localeStore: Pick<LocaleStore, 'strings'>;
};

const FOR_YOU_SKELETON_COUNT = 10;
/** The first screen needs no sorted categories, so its prices come first. */
const SORT_AHEAD_DELAY_MS = 1000;
/**
 * This order decides two things: how the market categories follow one another, and which category
 * wins for an instrument that is in several.
 */
const CATEGORY_ORDER = Object.values(MobileSymbolCategory);

/** The connector's tree, arranged into the app's own market categories. */
export class MobileSymbolTreeStore {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // The private getters have to be named in the type argument, since makeObservable otherwise
    // accepts public keys only.
    makeObservable<this, 'marketCategories' | 'categoryOfSymbol'>(this, {
      appTree: computed,
      forYouCategory: computed,
      flatTreeSymbols: computed,
      allSortedSymbols: computed,
      mobileSymbolTree: computed,
      typeToName: computed,
      marketCategories: computed,
      categoryOfSymbol: computed,
    });
  }

  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.dependencies.symbolTreeStore.availableSymbols,
        (names) => {
          // The immediate first run may meet an empty set, and asking for a ranking of nothing is
          // skipped. The names are read here in the effect, which MobX does not track.
          if (names.size > 0) this.dependencies.relevantSymbolsStore.fetch([...names]);
        },
        // The tree starts earlier, so the container's first one may be there already.
        { name: '[MobileSymbolTreeStore] rank the available instruments', fireImmediately: true },
      ),
      // What nobody observes would be sorted anew for each screen that opens and each tap.
      autorun(() => [this.mobileSymbolTree, this.categoryOfSymbol], {
        name: '[MobileSymbolTreeStore] keep the categories ready',
        delay: SORT_AHEAD_DELAY_MS,
      }),
    ],
    { name: 'MobileSymbolTreeStore' },
  );

  /** The categories as they are first met in the connector's tree, neither sorted nor translated. */
  get appTree(): ReadonlyMap<MobileSymbolCategory, MobileSymbolTreeCategory> {
    // Required makes subcategories certain to exist while the tree is built, though it is optional
    // in the public type.
    const tree = new Map<MobileSymbolCategory, Required<Omit<MobileSymbolTreeCategory, 'skeletonCount'>>>();
    for (const { name, symbols } of this.dependencies.symbolTreeStore.categories) {
      const type = findCategoryTypeFromSubcategoryName(name);
      // An unknown name is left out with its instruments, so these appear in no market category
      // and findCategoryBySymbol does not know them.
      if (!type) {
        logger.info(`[MobileSymbolTreeStore] meet unexpected subCategory ${name}`);
        continue;
      }
      let node = tree.get(type);
      if (!node) {
        node = { type, name: type, symbols: [], subcategories: new Map() };
        tree.set(type, node);
      }
      // A name that the connector sends twice goes on filling its first entry, and keeps that
      // entry's place in the map.
      const entry = node.subcategories.get(name) ?? { name: renameSubCategory(name), symbols: [] };
      node.subcategories.set(name, entry);
      for (const symbol of symbols) {
        // Repeats stay: an instrument listed under two names of one category is pushed twice to
        // the category and once to each entry.
        node.symbols.push(symbol);
        entry.symbols.push(symbol);
      }
    }
    return tree;
  }

  get forYouCategory(): MobileSymbolTreeCategory | undefined {
    const { authStore, relevantSymbolsStore } = this.dependencies;
    if (!authStore.isAuthorized) return undefined;
    const type = MobileSymbolCategory.ForYou;
    const node = {
      type,
      name: this.typeToName[type],
      symbols: [...new Set(relevantSymbolsStore.relevantSymbols)],
    };
    // Known names win even while a newer ranking loads. With none, a running request gives ten
    // placeholder rows, and without a request the category is absent, not empty.
    if (node.symbols.length > 0) return node;
    return relevantSymbolsStore.isLoading ? { ...node, skeletonCount: FOR_YOU_SKELETON_COUNT } : undefined;
  }

  get flatTreeSymbols(): string[] {
    return [...this.appTree.values()].flatMap(({ symbols }) => symbols);
  }

  /** An instrument that is in two categories is here once: it makes one row. */
  get allSortedSymbols(): string[] {
    return orderSymbols(this.flatTreeSymbols, this.dependencies.relevantSymbolsStore.relevantSymbols);
  }

  get mobileSymbolTree(): MobileSymbolTreeCategory[] {
    const { forYouCategory, marketCategories } = this;
    return forYouCategory ? [forYouCategory, ...marketCategories] : marketCategories;
  }

  get typeToName(): Record<MobileSymbolCategory, string> {
    const { tabTitle } = this.dependencies.localeStore.strings.marketsScreen.marketsTabScreen;
    // Titles are looked up by the enum's member names, but the result is keyed by the members'
    // values. Watchlist gets an empty title without a lookup.
    const members = Object.keys(MobileSymbolCategory) as (keyof typeof MobileSymbolCategory)[];
    return Object.fromEntries(
      members.map((member) => [MobileSymbolCategory[member], member === 'Watchlist' ? '' : tabTitle[member]]),
    ) as Record<MobileSymbolCategory, string>;
  }

  readonly findCategoryBySymbol = (symbolName: string): MobileSymbolCategory | undefined =>
    this.categoryOfSymbol.get(symbolName);

  readonly findSubcategoriesByCategoryName = (type: MobileSymbolCategory): string[] => {
    // The names are the renamed ones. An entry without one, or with the category's own name, is
    // dropped, and two connector names that are renamed alike give one result. An absent category
    // gives an empty list.
    const entries = [...(this.appTree.get(type)?.subcategories?.values() ?? [])];
    return [...new Set(entries.flatMap(({ name }) => (name && name !== type ? [name] : [])))];
  };

  readonly getCategoryDisplayName = (type: MobileSymbolCategory): string => this.typeToName[type];

  private get marketCategories(): MobileSymbolTreeCategory[] {
    const { appTree, allSortedSymbols, typeToName } = this;
    // A category that the connector did not send yields an empty array, which flatMap removes. The
    // spread copies the node, so the cached appTree keeps its untranslated name and unsorted
    // symbols; subcategories stay in the connector's order.
    return CATEGORY_ORDER.flatMap((type) => {
      const node = appTree.get(type);
      if (!node) return [];
      return { ...node, name: typeToName[type], symbols: orderSymbols(node.symbols, allSortedSymbols) };
    });
  }

  private get categoryOfSymbol(): ReadonlyMap<string, MobileSymbolCategory> {
    const { appTree } = this;
    const categories = new Map<string, MobileSymbolCategory>();
    for (const type of CATEGORY_ORDER) {
      for (const symbol of appTree.get(type)?.symbols ?? []) {
        // The first category in CATEGORY_ORDER keeps the instrument: one found in both the second
        // and the fourth is reported under the second, wherever the connector listed it first.
        if (!categories.has(symbol)) categories.set(symbol, type);
      }
    }
    return categories;
  }
}
