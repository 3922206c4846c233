/*
 * Holds the names that come with the app for phones against those of Intl.DisplayNames, language
 * by language.
 */
import { expect, it } from 'vitest';
import * as browser from './regionNames.web';

it('names the same countries on phones as in browsers', async () => {
  // The engine of phones cannot tell them.
  const phone: typeof browser = await import('./regionNames.ts');
  for (const language of ['en', 'es', 'es-ES', 'pt-BR', 'zh', 'zh-TW', 'ar', 'de', 'it', 'th', 'vi', 'mn']) {
    // A code that the phones' list lacks has index -1 there and so gives undefined, as the browser
    // does without a fallback.
    for (const code of ['GB', 'EU', 'AD', 'ZW', 'VN', 'QQ']) {
      expect(phone.getRegionName(code, language)).toBe(browser.getRegionName(code, language));
    }
  }
});
