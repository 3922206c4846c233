/*
 * Renders the menu row for submitting an issue, with a link built from the app's version and the
 * platform; the signed-in and the guest menu both use it.
 */
import { observer } from 'mobx-react-lite';
import { Platform } from 'react-native';
import { booleanEnv } from '#/network/config/booleanEnv';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { useStores } from '#/root/useStores';
import { useProfileDrawerModalHooks } from '../../../../hooks/useProfileDrawerModalHooks';
import { createSubmitIssueUrl } from '../../../../logic/createSubmitIssueUrl';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { MenuLinkView } from './MenuLinkView';

export const SubmitIssueLink = observer(() => {
  const { title } = useStores().localeStore.strings.support.submitIssue;
  const { onLinkPressed } = useProfileDrawerModalHooks();
  const link = createSubmitIssueUrl(appVersionProvider.version, Platform.OS);
  // The row needs both the environment flag and a link. If either is lacking it is left out, so a
  // press on it has a link to pass on.
  if (!booleanEnv.submitBugReportEnabled || !link) return null;
  return <MenuLinkView testID={ids.submitABug} text={title} onPress={() => onLinkPressed(title, link)} />;
});
