/*
 * Shows the view model's address as a web page, with the loading cover on top until the page
 * reports that it has loaded. The address is located and checked first, and a refused one is
 * logged and renders nothing. Each link the page wants to follow then comes back through
 * `navigate`, which keeps it in the page, hands it to the phone, tells the owner to return, or
 * drops it.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { licencesPage } from '#/platform/web-pages/licencesPage';
import { openLink } from '#/platform/web-pages/openLink';
import { openWindow } from '#/platform/web-pages/openWindow';
import { WebPage } from '#/platform/web-pages/WebPage';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { decideNavigation } from '../logic/decideNavigation';
import { locatePage } from '../logic/locatePage';
import { mayShowPage } from '../logic/mayShowPage';
import { redactUrlSearchParams } from '../logic/scaUrl';
import type { BaseWebViewViewModel } from '../view-models/BaseWebViewViewModel';
import { LogoLoaderView } from './LogoLoaderView';

type WebViewContentProps = {
  /**
   * Both callbacks are passed on as bare functions, so they must work without being called on the
   * view model.
   */
  viewModel: Pick<BaseWebViewViewModel, 'source' | 'isWebViewLoaderShown' | 'onLoadStart' | 'onLoadEnd'>;
  enableApplePay?: boolean;
  /** The page leads back to the app. */
  onReturn?: () => void;
  testID?: string;
};

const IS_DEVELOPMENT = env.APP_ENV === 'dev';

/**
 * Handles its own failures, so `navigate` can start it without waiting and no rejection goes
 * unhandled.
 */
const openOutside = async (address: string): Promise<void> => {
  try {
    await openLink(address);
    logger.info('[WebViewContent] Link opened from WebView:', redactUrlSearchParams(address));
  } catch (error) {
    logger.error('[WebViewContent] Error opening a link from WebView:', error);
  }
};

/** A web page within a screen, covered while it loads. */
export const WebViewContent = observer(
  ({ viewModel, enableApplePay, onReturn, testID }: WebViewContentProps) => {
    const styles = useStyles();
    const address = viewModel.source && locatePage(viewModel.source.uri);
    // An undefined address means that no source is set yet. That is a reason to wait under the
    // cover, not to refuse.
    const isRefused = address !== undefined && !mayShowPage(address, IS_DEVELOPMENT);
    // Has to stay above the early return, as hooks must run in the same order on every render. As
    // an effect it warns once per refused address instead of on every render.
    useEffect(() => {
      if (isRefused) logger.warn('[WebViewContent] Not a page of the web:', redactUrlSearchParams(address));
    }, [isRefused, address]);
    if (isRefused) return null;

    // The answer tells the page whether to load the target itself, so it is true for "page" alone.
    // A `tel:` link, for example, is opened outside and answered with false.
    const navigate = (target: string): boolean => {
      const decision = decideNavigation(target, IS_DEVELOPMENT);
      if (decision === 'phone') openOutside(target);
      else if (decision === 'app') onReturn?.();
      return decision === 'page';
    };
    // The page is mounted beneath the cover so that it can load while hidden. Its key is the
    // address, so a new address gets a fresh page.
    return (
      <View style={styles.content}>
        {address && address !== licencesPage && openWindow && (
          // The name of the host says where the page comes from, in every language.
          <ButtonView
            accessibilityRole="link"
            size="sm"
            variant="tonal"
            text={`${new URL(address).host} ↗`}
            accessibilityLabel={new URL(address).host}
            hitSlop={0}
            onPress={() => openWindow?.(address)}
            style={styles.window}
          />
        )}
        <View style={styles.page}>
          {address && (
            <WebPage
              key={address}
              testID={testID}
              address={address}
              onNavigate={navigate}
              onReload={viewModel.onLoadStart}
              onLoadEnd={viewModel.onLoadEnd}
              allowsApplePay={enableApplePay}
            />
          )}
          {(!address || viewModel.isWebViewLoaderShown) && <LogoLoaderView />}
        </View>
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { flex: 1 },
  page: { flex: 1 },
  window: { alignSelf: 'center', minHeight: 48, marginBottom: spacing[8] },
}));
