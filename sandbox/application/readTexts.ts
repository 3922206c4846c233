import ar from './texts/ar.json' with { type: 'json' };
import de from './texts/de.json' with { type: 'json' };
import en from './texts/en.json' with { type: 'json' };

const TEXTS: Readonly<Record<string, Readonly<Record<string, string>>>> = { ar, de, en };

/** The client area's own texts, by key. Languages that it does not have get English. */
export const readTexts = (locale: string, host: string): Record<string, string> =>
  Object.fromEntries(
    Object.entries({ ...en, ...TEXTS[locale] }).map(([key, text]) => [key, text.replaceAll('%HOST%', host)]),
  );
