import type { buildTestIds } from '#/test-ids/buildTestIds';

/** The keys of one section of cards, for the test ids of the screen that shows it. */
export const symbolChartsKeys = {
  title: true,
  info: true,
  filters: true,
  list: true,
  card: true,
  more: true,
  empty: true,
  error: true,
  maintenanceView: { container: true, icon: true, text: true },
} as const;

export type SymbolChartsTestIds = ReturnType<typeof buildTestIds<typeof symbolChartsKeys>>;
