/*
 * Turns a term into its localised title, description and list of entries, by picking the term's
 * texts from the string table and splitting them.
 */
import type { StringTable } from '#/localisation/logic/messageTypes';
import { TooltipRoute } from './TooltipRoute';

type Entry = { readonly title: string; readonly description?: string };

/** What there is to say about a term. The entries stand in the order in which they are shown. */
export type TooltipContent = Entry & { readonly entries: readonly (Entry & { readonly key: string })[] };

/**
 * A route without a case would yield undefined, on which the destructuring in getTooltipContent
 * throws.
 */
const getTexts = (route: TooltipRoute, { tooltipsScreen }: StringTable): Entry => {
  switch (route) {
    case TooltipRoute.OrderType:
      return tooltipsScreen.orderType;
    case TooltipRoute.Lots:
      return tooltipsScreen.lots;
    case TooltipRoute.Stakes:
      return tooltipsScreen.stakes;
    case TooltipRoute.StopLoss:
      return tooltipsScreen.stopLoss;
    case TooltipRoute.TakeProfit:
      return tooltipsScreen.takeProfit;
    case TooltipRoute.OrderLifetime:
      return tooltipsScreen.orderLifetime;
    case TooltipRoute.Trending:
      return tooltipsScreen.trending;
  }
};

export const getTooltipContent = (route: TooltipRoute, strings: StringTable): TooltipContent => {
  // Whatever is neither title nor description becomes an entry under its own key, in the order of
  // the table. Another field added there would show up as an entry.
  const { title, description, ...entries } = getTexts(route, strings);
  return {
    title,
    description,
    entries: Object.entries<Entry>(entries).map(([key, entry]) => ({ ...entry, key })),
  };
};
