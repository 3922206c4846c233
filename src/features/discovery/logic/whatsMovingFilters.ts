const FILTERS = ['topRiser', 'topFaller', 'volumeSurge', 'movers'] as const;

export type WhatsMovingFilter = (typeof FILTERS)[number];

/** Those that the BFF ranks by the prices. The other one is a ranking of what people trade. */
export type AiWatchlistFilter = Exclude<WhatsMovingFilter, 'volumeSurge'>;

export const getAvailableWhatsMovingFilters = ({
  hasRisersAndFallers,
}: {
  hasRisersAndFallers: boolean;
}): WhatsMovingFilter[] =>
  FILTERS.filter((filter) => hasRisersAndFallers || (filter !== 'topRiser' && filter !== 'topFaller'));
