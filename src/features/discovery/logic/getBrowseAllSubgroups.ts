import type { MobileSymbolTreeCategory } from '#/features/instruments/stores/MobileSymbolTreeStore';

export type BrowseAllSubgroup = { key: string; symbols: string[] };

/**
 * The groups within a category by the names under which the app shows them, each in the category's order. A category
 * that is all one group has none.
 */
export const getBrowseAllSubgroups = ({
  symbols,
  subcategories,
}: Pick<MobileSymbolTreeCategory, 'symbols' | 'subcategories'>): BrowseAllSubgroup[] => {
  const members = new Map<string, Set<string>>();
  for (const { name, symbols: names } of subcategories?.values() ?? []) {
    if (name) members.set(name, new Set([...(members.get(name) ?? []), ...names]));
  }
  if (members.size < 2) return [];
  return [...members].map(([key, names]) => ({ key, symbols: symbols.filter((name) => names.has(name)) }));
};
