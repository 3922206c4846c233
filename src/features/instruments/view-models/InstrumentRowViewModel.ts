/*
 * Opens an instrument from a list and records the visit on the way. A tap resolves the symbol,
 * builds a journey text from the list's location and hands both to a shared routine, which callers
 * with their own symbol and journey can use directly. That routine notes the symbol as recently
 * viewed, sends the analytics event and then navigates, with the same location and journey in
 * both.
 */
import { actionBound, makeObservable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { getNewInstrumentNavParams } from '#/navigation/AppNavigationStore';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';

type Dependencies = {
  analyticsStore: Pick<AnalyticsStore, 'track'>;
  recentlyViewedSymbolsStore: { addRecentlyViewedSymbol: (symbol: ProtoOrvoSymbol) => Promise<unknown> };
  mobileSymbolTreeStore: { findCategoryBySymbol: (name: string) => string | undefined };
};

/** Where a list stands, for analytics and for the instrument's screen. */
export type InstrumentRowContext = {
  location: string;
  screenId: string;
  entryType: string;
  isAiPowered?: boolean;
};

/**
 * The symbol comes through a function, so it is looked up at the tap and not when the row is made.
 */
export type InstrumentRowParameters = InstrumentRowContext & { getSymbol: () => ProtoOrvoSymbol | undefined };

type Parameters = InstrumentRowParameters & { navigate: (to: { screen: string; params?: object }) => void };

/** What a tap on an instrument in a list does. */
export class InstrumentRowViewModel {
  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    makeObservable(this, { onPress: actionBound });
  }

  onPress(): void {
    const { getSymbol, location } = this.parameters;
    const symbol = getSymbol();
    // Without a symbol the tap does nothing.
    if (symbol) this.viewSymbol(symbol, `${location} - Instrument screen`);
  }

  viewSymbol(symbol: ProtoOrvoSymbol, journey: string, mlInstanceId?: readonly string[]): void {
    const { analyticsStore, mobileSymbolTreeStore, recentlyViewedSymbolsStore } = this.dependencies;
    const { entryType, isAiPowered = false, location, navigate, screenId } = this.parameters;
    // Stays undefined when no ids are passed. An empty list becomes "[]", which still marks the
    // event as AI-powered.
    const mlInstance = mlInstanceId && JSON.stringify(mlInstanceId);
    // The returned promise is not awaited, so navigation doesn't wait for it.
    recentlyViewedSymbolsStore.addRecentlyViewedSymbol(symbol);
    analyticsStore.track('Instrument Clicked', {
      instrument_name: symbol.name,
      type: 'Click',
      symbol_types: symbol.type,
      screen_id: screenId,
      location,
      journey,
      custom_key_1: mlInstance,
      is_ai_powered: mlInstance !== undefined || isAiPowered,
    });
    navigate(
      getNewInstrumentNavParams({
        symbolId: symbol.name,
        entryType,
        location,
        journey,
        symbolCategory: mobileSymbolTreeStore.findCategoryBySymbol(symbol.name),
        mlInstanceId: mlInstance,
      }),
    );
  }
}
