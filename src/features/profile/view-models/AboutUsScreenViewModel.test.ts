import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { AboutUsScreenViewModel } from './AboutUsScreenViewModel';

it('opens the pages of the present language and licence, each with its title', () => {
  const navigateToWebView = vi.fn();
  const track = vi.fn(async (_event: string, _properties?: object) => {});
  const localeStore = new LocaleStore();
  const tradingAccountsStore = { tradingAccounts: [{ licence: 'fca' }] };
  const vm = new AboutUsScreenViewModel({
    analyticsStore: { track },
    appNavigationStore: { navigateBack: () => {}, navigateToWebView },
    localeStore,
    tradingAccountsStore,
  });
  // Gives back the argument of the latest navigation. A handler that did not navigate would yield
  // that of an earlier press.
  const open = (press: () => void) => {
    press();
    return navigateToWebView.mock.lastCall?.[0];
  };

  const terms = open(vm.onPlatformTermsOfUsePress);
  const documents = open(vm.onLegalDocumentsPress);
  // Locale and licence change after the first presses, on the same view model. Links kept from
  // construction would come out equal below and fail the test.
  localeStore.onLocaleChange('zh');
  tradingAccountsStore.tradingAccounts = [{ licence: 'bafin' }];
  expect([terms.title, documents.title]).toEqual(['Platform terms of use', 'Legal documents']);
  expect(open(vm.onPlatformTermsOfUsePress).link).not.toBe(terms.link);
  expect(open(vm.onLegalDocumentsPress).link).not.toBe(documents.link);
  expect(open(vm.onOpenSourceLicensesPress).link).toContain('licenses.html');
  expect(track).toHaveBeenLastCalledWith('Button Clicked', {
    type: 'Click',
    link_text: 'Open Source Licenses',
    location: "User's Menu - About Us",
  });
});
