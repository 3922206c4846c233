/*
 * Turns presses on the about-us screen into an analytics event followed by a navigation or a
 * social link. The legal pages share openWebView, which takes a translated title for the page and
 * a fixed English text for the event, so the events read the same in every language. Nothing is
 * cached: strings, locale and accounts are read from the stores at the time of the press.
 */
import {
  getLegalDocumentsLink,
  getLicence,
  getPlatformTermsOfUseLink,
} from '#/features/client-area/logic/licence';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { licencesPage } from '#/platform/web-pages/licencesPage';
import { openSocialLink } from '../logic/openSocialLink';
import type { SocialLink } from '../logic/socialLinks';

/**
 * Narrowed to the members used here, so a test can pass small plain objects.
 */
type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack' | 'navigateToWebView'>;
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings'>;
  readonly tradingAccountsStore: { readonly tradingAccounts: Parameters<typeof getLicence>[0] };
};

/** The broker's legal pages, and where else to find it. Each page is that of the present language and licence. */
export class AboutUsScreenViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly onBackPress = (): void => this.dependencies.appNavigationStore.navigateBack();

  readonly onPrivacyPolicyPress = (): void => {
    const { title, url } = this.legal.privacyPolicy;
    this.openWebView(title, url, 'Privacy Policy');
  };

  readonly onLegalDocumentsPress = (): void => {
    // Worked out on each press, because the accounts may have changed since the view model was
    // made.
    const licence = getLicence(this.dependencies.tradingAccountsStore.tradingAccounts);
    this.openWebView(this.legal.legalDocuments.title, getLegalDocumentsLink(licence), 'Legal Documents');
  };

  readonly onPlatformTermsOfUsePress = (): void => {
    // This link depends on the locale, whereas that of the legal documents depends on the licence.
    const link = getPlatformTermsOfUseLink(this.dependencies.localeStore.locale);
    this.openWebView(this.legal.platformTermsOfUse.title, link, 'Platform Terms of Use');
  };

  readonly onOpenSourceLicensesPress = (): void =>
    this.openWebView(this.legal.attributions.title, licencesPage, 'Open Source Licenses');

  /**
   * Opens the link by way of openSocialLink and not in the web view, so it has to record the press
   * itself.
   */
  readonly onSocialPress = (linkText: string, link: SocialLink): void => {
    this.trackPress(linkText);
    openSocialLink(link);
  };

  /**
   * A getter, so that a title is in the language of the moment and not in that of construction.
   */
  private get legal() {
    return this.dependencies.localeStore.strings.legal;
  }

  private openWebView(title: string, link: string, linkText: string): void {
    this.trackPress(linkText);
    this.dependencies.appNavigationStore.navigateToWebView({ title, link });
  }

  /**
   * The result of track is not awaited, so the page opens without waiting for the event.
   */
  private trackPress(linkText: string): void {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: "User's Menu - About Us",
    });
  }
}
