/*
 * Keeps two selections of impact levels and countries: a pending one, which the sheet ticks and
 * unticks, and an applied one, from which the calendar gets its filters. Opening or closing the
 * sheet copies applied into pending, and applying copies pending into applied, so a tick has no
 * effect on the calendar before that. The options, country sections and labels for the sheet are
 * derived from the pending selection and the locale. A selection is replaced and not changed in
 * place, because observers are told of a new reference and not of a change inside a set.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { getRegionName } from '#/platform/language/regionNames';
import { computedByKey } from '#/state/computedByKey';
import { ECONOMIC_CALENDAR_SCREEN_ID } from '../logic/calendarAnalytics';
import { CALENDAR_COUNTRY_ISO2_CODES, MAJOR_ECONOMY_ISO2_CODES } from '../logic/calendarCountries';
import type { CalendarImpact, EconomicCalendarFilters } from '../logic/EconomicCalendarEvent';

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly localeStore: Pick<LocaleStore, 'locale' | 't'>;
};

export type FilterTab = 'impact' | 'country';
export type ImpactFilterOption = {
  readonly id: 'all' | CalendarImpact;
  readonly label: string;
  readonly selected: boolean;
};
export type CountryFilterItem = { readonly iso2: string; readonly name: string };
export type CountryFilterSection = {
  readonly id: 'majorEconomies' | 'otherEconomies';
  readonly title: string;
  readonly data: readonly CountryFilterItem[];
};

/**
 * Here both sets are present, even when full or empty. A full set is left out only in what
 * `selectedFilters` returns.
 */
type Selection = Required<EconomicCalendarFilters>;

const IMPACT_FILTER_LEVELS: readonly CalendarImpact[] = ['high', 'medium', 'low', 'none'];
const FILTER_SCREEN_ID = `${ECONOMIC_CALENDAR_SCREEN_ID} - Filter`;

const IMPACT_LINK_TEXTS = { all: 'All', high: 'High', medium: 'Medium', low: 'Low', none: 'None' } as const;

const TAB_NAMES = { impact: 'Impact', country: 'Countries' } as const;

/**
 * One object serves as the start value of both selections and as the target of both resets, so its
 * sets must not be mutated: a change here would reach every holder at once.
 */
const DEFAULT_SELECTION: Selection = {
  impactLevels: new Set(IMPACT_FILTER_LEVELS),
  countries: new Set(MAJOR_ECONOMY_ISO2_CODES),
};

/**
 * Works on a copy, so the set passed in stays as it was for whoever still holds it. With high and
 * low ticked, toggling low gives high alone, and toggling none gives high, low and none.
 */
const getToggled = <Item>(set: ReadonlySet<Item>, item: Item): ReadonlySet<Item> => {
  const toggled = new Set(set);
  // `delete` returns false when the item was absent, which is the case in which it has to be
  // added.
  if (!toggled.delete(item)) toggled.add(item);
  return toggled;
};

/** Which events the calendar shows, and the sheet in which that is chosen. A choice holds once it is applied. */
export class EconomicCalendarFilterViewModel {
  isFilterSheetVisible = false;
  selectedTab: FilterTab = 'impact';

  /** What is ticked in the sheet. */
  private pending = DEFAULT_SELECTION;
  private applied = DEFAULT_SELECTION;
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The private fields must be named in the type argument, or TypeScript rejects their keys.
    // Getters that are not listed, such as `isAllImpactSelected`, are still tracked, since they
    // read `pending` while an observer runs.
    makeObservable<this, 'applied' | 'pending'>(this, {
      isFilterSheetVisible: observable,
      selectedTab: observable,
      pending: observableRef,
      applied: observableRef,
      selectedFilters: computed,
      hasAppliedFilters: computed,
      filterImpactOptions: computed,
      filterCountrySections: computed,
      filterLabels: computed,
      onOpenPress: actionBound,
      onClosePress: actionBound,
      onTabChange: actionBound,
      onImpactToggle: actionBound,
      onCountryToggle: actionBound,
      onEntireWorldToggle: actionBound,
      onApplyPress: actionBound,
      onResetPress: actionBound,
      onResetAppliedFiltersPress: actionBound,
    });
  }

  get selectedImpactLevels(): ReadonlySet<CalendarImpact> {
    return this.pending.impactLevels;
  }

  get selectedCountryIso2s(): ReadonlySet<string> {
    return this.pending.countries;
  }

  /**
   * Comparing sizes is enough because the type admits no level outside the list: four ticked means
   * all four.
   */
  get isAllImpactSelected(): boolean {
    return this.selectedImpactLevels.size === IMPACT_FILTER_LEVELS.length;
  }

  /**
   * The same shortcut for countries. It holds as long as the ticked codes come from the calendar's
   * own list and that list has no duplicates.
   */
  get isEntireWorldSelected(): boolean {
    return this.selectedCountryIso2s.size === CALENDAR_COUNTRY_ISO2_CODES.length;
  }

  /** For a row of the sheet, which is drawn again only when its own country is ticked. */
  readonly isCountrySelected = computedByKey((iso2: string) => this.selectedCountryIso2s.has(iso2));

  /** What is applied. */
  get selectedFilters(): EconomicCalendarFilters {
    // A missing key means no restriction: spreading `false` adds nothing. At the start all four
    // levels are applied, so only `countries` can appear. An empty set is smaller than the full
    // list and therefore stays in, which keeps "nothing chosen" apart from "everything chosen".
    const { countries, impactLevels } = this.applied;
    return {
      ...(impactLevels.size < IMPACT_FILTER_LEVELS.length && { impactLevels }),
      ...(countries.size < CALENDAR_COUNTRY_ISO2_CODES.length && { countries }),
    };
  }

  /** Whether something else is applied than what holds from the start. */
  get hasAppliedFilters(): boolean {
    // Equal size plus every major code present means equal sets, so swapping one major economy for
    // another country is noticed although the size stays the same. The entire world also counts as
    // a change, even though `selectedFilters` then has no `countries`.
    const { countries, impactLevels } = this.applied;
    return (
      impactLevels.size < IMPACT_FILTER_LEVELS.length ||
      countries.size !== MAJOR_ECONOMY_ISO2_CODES.length ||
      MAJOR_ECONOMY_ISO2_CODES.some((code) => !countries.has(code))
    );
  }

  get filterLabels() {
    const { t } = this.stores.localeStore;
    return {
      title: t('economicCalendar.filter.title'),
      impact: t('economicCalendar.filter.tabs.impact'),
      countries: t('economicCalendar.filter.tabs.countries'),
      all: t('economicCalendar.filter.actions.all'),
      apply: t('economicCalendar.filter.actions.apply'),
      reset: t('economicCalendar.filter.actions.reset'),
    };
  }

  get filterImpactOptions(): readonly ImpactFilterOption[] {
    const levels = IMPACT_FILTER_LEVELS.map((id) => ({
      id,
      label: this.stores.localeStore.t(`economicCalendar.filter.impactLevels.${id}`),
      selected: this.selectedImpactLevels.has(id),
    }));
    // The row for all levels has no state of its own; it is ticked exactly when the four others
    // are.
    return [{ id: 'all', label: this.filterLabels.all, selected: this.isAllImpactSelected }, ...levels];
  }

  get filterCountrySections(): readonly CountryFilterSection[] {
    const { locale, t } = this.stores.localeStore;
    // `compare` is a getter that returns a bound function, so it can be taken off the collator.
    // Names are sorted by the rules of the current locale, and a code without a name is sorted by
    // the code itself.
    const { compare } = new Intl.Collator(locale);
    const countries = CALENDAR_COUNTRY_ISO2_CODES.map((iso2) => ({
      iso2,
      name: getRegionName(iso2, locale) ?? iso2,
    })).sort((a, b) => compare(a.name, b.name));
    // Both sections filter the same sorted list by opposite conditions, so each country lands in
    // exactly one of them and the order by name is kept.
    const isMajor = ({ iso2 }: CountryFilterItem) => MAJOR_ECONOMY_ISO2_CODES.includes(iso2);
    return [
      {
        id: 'majorEconomies',
        title: t('economicCalendar.filter.countryModes.majorEconomies'),
        data: countries.filter(isMajor),
      },
      {
        id: 'otherEconomies',
        title: t('economicCalendar.filter.countryModes.otherEconomies'),
        data: countries.filter((country) => !isMajor(country)),
      },
    ];
  }

  onOpenPress(): void {
    this.trackPress('Filter', ECONOMIC_CALENDAR_SCREEN_ID);
    // Ticks start from what is applied. The tab is not reset, so the view tracked below names the
    // one that was open last.
    this.pending = this.applied;
    this.isFilterSheetVisible = true;
    this.trackView();
  }

  /** Drops what has not been applied. */
  onClosePress(): void {
    this.pending = this.applied;
    this.isFilterSheetVisible = false;
  }

  onTabChange(tab: FilterTab): void {
    // Must come before `trackView`, which reads the tab from the field.
    this.selectedTab = tab;
    this.trackPress(TAB_NAMES[tab]);
    this.trackView();
  }

  onImpactToggle(id: ImpactFilterOption['id']): void {
    const { impactLevels } = this.pending;
    // Read before `pending` is replaced, so that the tracked value and the new set follow from the
    // same state.
    const isSelected = id === 'all' ? this.isAllImpactSelected : impactLevels.has(id);
    this.trackToggle(IMPACT_LINK_TEXTS[id], !isSelected);
    // Matters for the "all" row only. With two levels ticked a press ticks all four, and a second
    // press leaves none. The default set can be reused here because it holds every level.
    const all = isSelected ? new Set<CalendarImpact>() : DEFAULT_SELECTION.impactLevels;
    this.pending = { ...this.pending, impactLevels: id === 'all' ? all : getToggled(impactLevels, id) };
  }

  onCountryToggle(iso2: string): void {
    const { countries } = this.pending;
    // The name is asked for in English whatever the app's locale is, so one country has one link
    // text in the analytics.
    this.trackToggle(getRegionName(iso2, 'en') ?? iso2, !countries.has(iso2));
    this.pending = { ...this.pending, countries: getToggled(countries, iso2) };
  }

  onEntireWorldToggle(): void {
    // A partly ticked list counts as not selected, so the first press completes it and the next
    // one clears it.
    const isSelected = this.isEntireWorldSelected;
    this.trackToggle('All', !isSelected);
    this.pending = { ...this.pending, countries: new Set(isSelected ? [] : CALENDAR_COUNTRY_ISO2_CODES) };
  }

  onApplyPress(): void {
    this.trackPress('Apply');
    // Both fields now point to one object. Later ticks leave the applied one alone, since they put
    // a new object into `pending`.
    this.applied = this.pending;
    this.isFilterSheetVisible = false;
  }

  /** Ticks what holds from the start. That still has to be applied. */
  onResetPress(): void {
    this.trackPress('Reset');
    this.pending = DEFAULT_SELECTION;
  }

  /** From a week that shows nothing because of the filters. */
  onResetAppliedFiltersPress(): void {
    // Has to precede `onClosePress`, which copies the applied selection into `pending`; the other
    // way round the old ticks would be copied.
    this.applied = DEFAULT_SELECTION;
    this.onClosePress();
  }

  private trackPress(link_text: string, location = FILTER_SCREEN_ID): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: ECONOMIC_CALENDAR_SCREEN_ID,
      type: 'Click',
      link_text,
      location,
    });
  }

  /**
   * `enabled` is the state after the press, so callers pass the negation of what they have just
   * read.
   */
  private trackToggle(link_text: string, enabled: boolean): void {
    this.stores.analyticsStore.track('Button Clicked', {
      screen_id: ECONOMIC_CALENDAR_SCREEN_ID,
      type: 'Toggle',
      link_text,
      location: FILTER_SCREEN_ID,
      enabled,
    });
  }

  private trackView(): void {
    this.stores.analyticsStore.track('Screen View', {
      screen_id: FILTER_SCREEN_ID,
      tab_name: TAB_NAMES[this.selectedTab],
    });
  }
}
