/*
 * Offers the variants of SCAWebViewVariant as switches of a DebugSelector; the value and its
 * changes pass straight between the parent and the selector, and nothing is stored here.
 */
import { SCAWebViewVariant } from '#/features/client-area/logic/launchSca';
import { DebugSelector } from './DebugSelector';

const OPTIONS = [
  { label: 'Legacy', value: SCAWebViewVariant.Legacy },
  { label: 'WebView', value: SCAWebViewVariant.WebView },
  { label: 'InAppBrowser', value: SCAWebViewVariant.InAppBrowser },
];

type DebugScaWebViewFeatureFlagProps = { value: string; onChange: (value: string) => void };

/** Where the pages of the client area open. */
export const DebugScaWebViewFeatureFlag = (props: DebugScaWebViewFeatureFlagProps) => (
  <DebugSelector testId="toggle-sca-webview-feature-flag" options={OPTIONS} {...props} />
);
