import { buildTestIds } from '#/features/diagnostics/logic/test-ids/buildTestIds';

export const tooltipsTestIds = buildTestIds('tooltipsScreen', {
  tooltipsModal: { name: true },
  tooltipsTabNavigation: { subHeader: true },
  tooltipsTabScreen: { title: true, description: { name: true }, entries: true },
});
