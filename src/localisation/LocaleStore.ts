import type { Locale } from 'date-fns';
import { actionBound, computed, makeObservable, observable, reaction } from 'mobx';
import { isRightToLeft } from '#/platform/language/isRightToLeft';
import { InitializerStore } from '#/state/InitializerStore';
import { getMessages, loadLanguage } from './languageData';
import { localeMap } from './localeMap';
import { formatMessage } from './logic/formatMessage';
import { type AppLocale, findAppLocale } from './logic/localeCodes';
import type { MessageKey, MessageValues, StringTable } from './logic/messageTypes';
import { MergedLocaleBackend } from './MergedLocaleBackend';
import { resolveDateFnsLocale } from './resolveDateFnsLocale';

type Options = { initialLocale?: string; backend?: MergedLocaleBackend };

/** The language of the app and its texts. */
export class LocaleStore {
  locale: string;
  readonly initializer: InitializerStore;
  private readonly backend: MergedLocaleBackend;

  constructor({ initialLocale = 'en', backend = new MergedLocaleBackend() }: Options = {}) {
    this.locale = initialLocale;
    this.backend = backend;
    this.initializer = new InitializerStore(() => this.followLanguage(), { name: 'LocaleStore' });
    makeObservable<this, 'language'>(this, {
      locale: observable,
      language: computed,
      strings: computed,
      onLocaleChange: actionBound,
    });
  }

  /** Whether the texts of the language are there. Browsers fetch them. */
  get isReady(): boolean {
    return getMessages(this.language) !== undefined;
  }

  /** The texts of the screens. */
  get strings(): StringTable {
    return localeMap[this.language] ?? localeMap.en;
  }

  get isRTL(): boolean {
    return isRightToLeft(this.locale);
  }

  /** How dates are written in the language. */
  get dateLocale(): Locale {
    return resolveDateFnsLocale(this.locale);
  }

  get dateFnsLocale(): Locale {
    return this.dateLocale;
  }

  /** From 0 for Sunday to 6. */
  get firstDayOfWeek(): number {
    return this.dateLocale.options?.weekStartsOn ?? 0;
  }

  /** The message under a dotted key with its values; in English where the language lacks it. */
  readonly t = (key: MessageKey, values?: MessageValues): string => {
    for (const language of [this.language, 'en'] as const) {
      for (const text of this.backend.find(language, key)) {
        const message = formatMessage(text, language, values);
        if (message !== undefined) return message;
      }
    }
    return key;
  };

  onLocaleChange(languageTag: string): void {
    this.locale = languageTag;
  }

  /** The language whose texts are shown. Several kinds of Spanish share theirs. */
  private get language(): AppLocale {
    return findAppLocale(this.locale) ?? 'en';
  }

  private followLanguage() {
    this.backend.load('en');
    return reaction(
      () => this.language,
      (language) => {
        loadLanguage(language);
        this.backend.load(language);
      },
      { fireImmediately: true },
    );
  }
}
