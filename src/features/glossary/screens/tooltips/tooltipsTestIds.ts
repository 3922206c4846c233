/*
 * Builds the test ids that the glossary modal, its header and its pages carry.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const tooltipsTestIds = buildTestIds('tooltipsScreen', {
  tooltipsModal: { name: true },
  tooltipsTabNavigation: { subHeader: true },
  tooltipsTabScreen: { title: true, description: { name: true }, entries: true },
});
