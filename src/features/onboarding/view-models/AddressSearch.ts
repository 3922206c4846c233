/*
 * Turns typed text into address suggestions, and a picked suggestion into the parts of its
 * address. Typing passes through a pause into the search request, whose answer feeds the computed
 * lists. Picking a suggestion takes its format URL from that answer, stops the search and hands
 * the URL to the second request. The timer and both request stores outlive a single call, so
 * typing, choosing and resetting clear what an earlier step left in them.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { AddressSuggestions } from '#/network/bff/bffReplies';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { type FoundAddress, getSearchedCountry, readFoundAddress } from '../logic/addressSearch';
import { mapAutocompleteLanguage } from '../logic/mapAutocompleteLanguage';

export type AddressSearchStores = {
  readonly localeStore: Pick<LocaleStore, 'locale'>;
  readonly networkStore: {
    readonly bffHttpClient: Pick<BffHttpClient, 'getAddressAutocomplete' | 'getAddressFormat'>;
  };
};

type Suggestion = AddressSuggestions['results'][number];

/**
 * Typing restarts this wait: letters at 0, 100 and 200 ms lead to one request, at 500 ms.
 */
const PAUSE_MS = 300;
const SUGGESTION_COUNT = 7;

/**
 * Cancellation is the normal end of a request that was overtaken, so it is not logged.
 */
const warn = (what: string) => (error: unknown) => {
  if (!(error instanceof RequestCancelledError)) logger.warn(`[AddressSearch] ${what} failed`, error);
};

/** Looks for an address while it is typed. Only the last search counts, however late the answers come. */
export class AddressSearch {
  text = '';

  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private readonly searchRequest: RequestStore<readonly Suggestion[], string>;
  /** Takes a suggestion apart. */
  private readonly formatRequest: RequestStore<FoundAddress, string>;

  constructor({ localeStore, networkStore }: AddressSearchStores, getCountry: () => string) {
    const { bffHttpClient } = networkStore;
    this.searchRequest = new RequestStore(
      async (query) => {
        // Country and language are read when the request starts, so a change of either counts from
        // the next search.
        const { results } = await bffHttpClient.getAddressAutocomplete({
          country: getSearchedCountry(getCountry())!,
          query,
          take: SUGGESTION_COUNT,
          language: mapAutocompleteLanguage(localeStore.locale),
        });
        return results;
      },
      { onError: warn('search'), makeAutoObservable: { value: observableRef } },
    );
    this.formatRequest = new RequestStore(
      async (formatUrl) => readFoundAddress(await bffHttpClient.getAddressFormat({ formatUrl })),
      { onError: warn('lookup'), makeAutoObservable: { value: observableRef } },
    );
    makeObservable<this, 'results'>(this, {
      text: observable,
      results: computed,
      suggestions: computed,
      hasFoundNothing: computed,
      onTextChange: actionBound,
      reset: actionBound,
    });
  }

  /** Each text once. */
  get suggestions(): string[] {
    return [...new Set(this.results.map(({ suggestion }) => suggestion))];
  }

  get isSearching(): boolean {
    return this.searchRequest.isLoading;
  }

  get hasFoundNothing(): boolean {
    // A failed search counts too, because `results` is empty after one.
    return this.searchRequest.isSuccess !== null && this.results.length === 0;
  }

  get isLookingUp(): boolean {
    return this.formatRequest.isLoading;
  }

  get hasLookupFailed(): boolean {
    return this.formatRequest.isSuccess === false;
  }

  onTextChange(text: string): void {
    const query = text.trim();
    // Suggestions on screen survive further typing, but an empty finding goes at once, so that it
    // is not held against the new text.
    if (!query || this.hasFoundNothing) this.searchRequest.clear();
    if (this.hasLookupFailed) this.formatRequest.clear();
    clearTimeout(this.timer);
    this.text = text;
    if (query) this.timer = setTimeout(() => this.searchRequest.fetch(query, { isRefresh: true }), PAUSE_MS);
  }

  /** The parts of the chosen address. Nothing when they cannot be had, or when another one was chosen meanwhile. */
  async choose(text: string): Promise<FoundAddress | undefined> {
    // This has to come before the reset, which empties `results`. Of equal texts the first is
    // taken; a text that is not offered makes the promise reject.
    const { format } = this.results.find(({ suggestion }) => suggestion === text)!;
    this.reset(text);
    return this.formatRequest.fetch(format, { isRefresh: true }).catch(() => undefined);
  }

  /** Nothing is looked for any longer, and nothing offered. */
  reset(text: string): void {
    // A timer left running would start its search after the clearing and bring suggestions back.
    clearTimeout(this.timer);
    this.text = text;
    this.searchRequest.clear();
    this.formatRequest.clear();
  }

  /** Those of the last answer stay while the next one is on its way. */
  private get results(): readonly Suggestion[] {
    // After a failure the list is empty even if the store still holds an older value.
    const { isSuccess, value } = this.searchRequest;
    return isSuccess === false ? [] : (value ?? []);
  }
}
