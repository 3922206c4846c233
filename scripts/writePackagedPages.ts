import { createHash } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { buildChartPage } from './buildChartPage.ts';
import { buildLicencesPage } from './buildLicencesPage.ts';

const root = fileURLToPath(new URL('..', import.meta.url));

/** The folder of the pages that come with the app and show within it. */
export const PACKAGED_PAGES = 'WebChart.bundle';

/** Puts that folder into another. Gives the pages' files, and a version that changes with what they hold. */
export const writePackagedPages = async (into: string): Promise<{ files: string[]; version: string }> => {
  const pages = { 'chart.html': await buildChartPage(), 'licenses.html': buildLicencesPage(root) };
  mkdirSync(join(into, PACKAGED_PAGES), { recursive: true });
  const files = Object.entries(pages).map(([name, page]) => {
    const file = join(into, PACKAGED_PAGES, name);
    writeFileSync(file, page);
    return file;
  });
  return { files, version: createHash('sha256').update(JSON.stringify(pages)).digest('hex').slice(0, 12) };
};
