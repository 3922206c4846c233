import { reaction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { computedByKey } from '#/state/computedByKey';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { listComplaints } from '../logic/listComplaints';
import {
  type OnboardingTranslation,
  resolveTranslation,
  type Substitutions,
  type TranslationSet,
} from '../logic/resolveTranslation';
import { toReason } from '../logic/toReason';

type Translations = Readonly<Record<string, TranslationSet>>;

type Dependencies = { readonly localeStore: Pick<LocaleStore, 'locale'> };

type Options = {
  scaHttpClient: Pick<ScaHttpClient, 'requestTranslations'>;
  storage: PersistStorage<Translations>;
};

const FALLBACK_LOCALE = 'en';

/** The texts that the client area has for registration and onboarding, in every language seen so far. */
export class OnboardingTranslationService {
  readonly initializer: InitializerStore;
  private readonly dependencies: Dependencies;
  private readonly scaHttpClient: Options['scaHttpClient'];
  private readonly translations: PersistStore<Translations>;
  private readonly downloads = new Map<string, Promise<void>>();
  /** The languages whose texts have come since the start. */
  private readonly latest = new Set<string>();

  constructor(dependencies: Dependencies, { scaHttpClient, storage }: Options) {
    this.dependencies = dependencies;
    this.scaHttpClient = scaHttpClient;
    this.translations = new PersistStore({ storage, observability: 'ref' });
    this.initializer = new InitializerStore(() => this.followLocale(), {
      name: 'OnboardingTranslationService',
    });
  }

  /** The text of a key; where there is none, the default, or the key itself. */
  readonly get = (
    key: string,
    defaultText?: string | null,
    substitutions?: Substitutions,
  ): OnboardingTranslation => this.lookUp(JSON.stringify([key, defaultText, substitutions]));

  /** Why something was refused, from all that the client area says of it. It names texts, or sends some. */
  readonly explain = (refusal: unknown): string | undefined => {
    const complaints = listComplaints(refusal);
    return (
      complaints.map((complaint) => this.get(complaint, '').title).find(Boolean) ??
      complaints.map(toReason).find(Boolean)
    );
  };

  /** Whether the key is known, even if its text is empty. */
  readonly has = (key: string): boolean => key !== '' && Object.hasOwn(this.texts, key);

  readonly hasTranslationsForLocale = (locale: string): boolean =>
    Object.keys(this.translations.value?.[locale] ?? {}).length > 0;

  /**
   * Ends when the latest texts of the language are there or cannot be had. Never fails. Those of an earlier start show
   * meanwhile, but nobody should agree to them.
   */
  readonly ensureLoaded = async (locale: string): Promise<void> => {
    if (!this.latest.has(locale)) await this.requestTranslation(locale);
  };

  /** Keyed by all arguments together, so that equal questions share their answer while a view asks them. */
  private readonly lookUp = computedByKey((question: string) => {
    const [key, defaultText, substitutions] = JSON.parse(question);
    return resolveTranslation(this.texts, key, defaultText, substitutions ?? undefined);
  });

  /** In the language in use, else in English, else in whatever there is. */
  private get texts(): TranslationSet {
    const translations = this.translations.value ?? {};
    const locales = [this.dependencies.localeStore.locale, FALLBACK_LOCALE, ...Object.keys(translations)];
    const locale = locales.find(this.hasTranslationsForLocale);
    return (locale && translations[locale]) || {};
  }

  private async followLocale() {
    try {
      await this.translations.retrieve();
    } catch (error) {
      logger.warn('[OnboardingTranslationService] Stored translations cannot be read', error);
    }
    return reaction(() => this.dependencies.localeStore.locale, this.ensureLoaded, { fireImmediately: true });
  }

  /** One download for each language at a time, whoever waits for it. */
  private requestTranslation(locale: string): Promise<void> {
    const running = this.downloads.get(locale);
    if (running) return running;
    const download = this.download(locale).finally(() => this.downloads.delete(locale));
    this.downloads.set(locale, download);
    return download;
  }

  private async download(locale: string): Promise<void> {
    try {
      const texts = await this.scaHttpClient.requestTranslations(locale);
      this.latest.add(locale);
      await this.translations.set({ ...this.translations.value, [locale]: texts });
    } catch (error) {
      logger.warn('[OnboardingTranslationService] Error requesting onboarding translations:', error);
    }
  }
}
