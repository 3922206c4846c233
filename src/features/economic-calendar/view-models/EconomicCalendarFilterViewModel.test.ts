/*
 * Checks the filter sheet's model through its press handlers, from the default choice to what is
 * sent and tracked. Ticks change a draft; applying puts it into the filters that `readFilters`
 * turns into request values, and closing drops it. Some tests toggle without opening the sheet
 * first, which works on the same draft.
 */
import { autorun } from 'mobx';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { CALENDAR_COUNTRY_ISO2_CODES } from '../logic/calendarCountries';
import { buildEventFiltersParam, isEmptySelection } from '../logic/eventFilters';
import { EconomicCalendarFilterViewModel } from './EconomicCalendarFilterViewModel';

const setUp = (initialLocale = 'en') => {
  const track = vi.fn();
  const localeStore = new LocaleStore({ initialLocale });
  const model = new EconomicCalendarFilterViewModel({ analyticsStore: { track }, localeStore });
  const readFilters = () => {
    const text = buildEventFiltersParam(model.selectedFilters);
    // `undefined` passes through unparsed when there is nothing to filter by.
    return text && JSON.parse(text);
  };
  return { model, readFilters, track };
};

it('starts with the major economies, and names them as the back end does', () => {
  const { model, readFilters } = setUp();
  expect(model.hasAppliedFilters).toBe(false);
  // `volatility` is absent because all impact levels start ticked, and `UK` stands where the model
  // says `GB`.
  expect(readFilters()).toEqual({
    country_code: 'AE,AU,CA,CH,CN,CZ,DE,ES,EU,FR,HK,HU,IN,IT,JP,KR,MX,NO,NZ,PL,RU,SA,SE,SG,TH,TR,UK,US,ZA',
  });
});

it('holds what is ticked only once it is applied', () => {
  const { model, readFilters } = setUp();
  model.onOpenPress();
  model.onCountryToggle('GB');
  model.onImpactToggle('low');
  model.onClosePress();
  expect([model.isCountrySelected('GB'), model.isAllImpactSelected]).toEqual([true, true]);

  model.onOpenPress();
  model.onImpactToggle('low');
  model.onImpactToggle('none');
  // Ticks the countries still missing, so the applied query has no `country_code`; with 'low' and
  // 'none' unticked, the two other levels remain.
  model.onEntireWorldToggle();
  expect(model.hasAppliedFilters).toBe(false);
  model.onApplyPress();
  expect([model.isFilterSheetVisible, model.hasAppliedFilters]).toEqual([false, true]);
  expect(readFilters()).toEqual({ volatility: 'HIGH,MEDIUM' });

  model.onOpenPress();
  model.onResetPress();
  model.onClosePress();
  // The reset in the sheet was dropped on closing, so the filters applied before still hold.
  expect(model.hasAppliedFilters).toBe(true);
  model.onResetAppliedFiltersPress();
  expect([model.hasAppliedFilters, model.isCountrySelected('GB')]).toEqual([false, true]);
});

it('tells a choice of nothing from one of everything, though the requests cannot', () => {
  const { model, readFilters } = setUp();
  model.onEntireWorldToggle();
  model.onApplyPress();
  expect([readFilters(), isEmptySelection(model.selectedFilters)]).toEqual([undefined, false]);
  // The first toggle ticked all countries, and this one unticks them. Both give no filter
  // parameter, which is why `isEmptySelection` has to tell them apart.
  model.onEntireWorldToggle();
  model.onApplyPress();
  expect([readFilters(), isEmptySelection(model.selectedFilters)]).toEqual([undefined, true]);
  model.onResetAppliedFiltersPress();
  model.onImpactToggle('all');
  model.onApplyPress();
  // No impact level is left, and that alone makes the selection empty, though countries are ticked
  // again.
  expect([model.selectedImpactLevels.size, isEmptySelection(model.selectedFilters)]).toEqual([0, true]);
});

it('lists every country once, by its name in the language', () => {
  const { model } = setUp('de');
  const [major, other] = model.filterCountrySections;
  expect(major?.data.slice(0, 3).map(({ name }) => name)).toEqual(['Australien', 'China', 'Deutschland']);
  expect(other?.data.find(({ iso2 }) => iso2 === 'AT')?.name).toBe('Österreich');
  const codes = [...major!.data, ...other!.data].map(({ iso2 }) => iso2);
  expect(codes.toSorted()).toEqual(CALENDAR_COUNTRY_ISO2_CODES.toSorted());
  expect(new Set(codes).size).toBe(codes.length);
});

it('draws only the row whose country is ticked', () => {
  const { model } = setUp();
  const draw = vi.fn();
  const dispose = autorun(() => draw(model.isCountrySelected('US')));
  model.onCountryToggle('GB');
  model.onCountryToggle('US');
  dispose();
  // The first call comes from the start of the autorun, the second from unticking 'US'; the change
  // to 'GB' causes none.
  expect(draw.mock.calls).toEqual([[true], [false]]);
});

it('tells analytics what a press has led to', () => {
  const { model, track } = setUp('de');
  model.onImpactToggle('all');
  model.onCountryToggle('DE');
  const getCalls = () => track.mock.calls.map(([, { link_text, enabled }]) => [link_text, enabled]);
  // The labels stay English under the German locale, and `false` says that the press has unticked
  // the choice.
  expect(getCalls()).toEqual([
    ['All', false],
    ['Germany', false],
  ]);
});
