/*
 * Renders the help and legal rows from a list of keys, each of which gives the React key, the test
 * id and the entry in the legal texts.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { useProfileDrawerModalHooks } from '../../../../hooks/useProfileDrawerModalHooks';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { MenuGroupView } from './MenuGroupView';
import { MenuLinkView } from './MenuLinkView';

/**
 * The rows appear in this order. A new key needs a test id and a legal text of the same name.
 */
const PAGES = [
  'helpAndSupport',
  'contactUs',
  'privacyPolicy',
  'legalDocuments',
  'platformTermsOfUse',
] as const;

export const LegalLinks = observer(({ hasAccountClosure }: { hasAccountClosure: boolean }) => {
  const { legal } = useStores().localeStore.strings;
  // The link is passed for 'legalDocuments' only; for the other pages onLinkPressed gets just the
  // title.
  const { legalDocumentsLink, onLinkPressed } = useProfileDrawerModalHooks();
  // Adds the closure row at the end. ProfileMenuContent asks for it when the user is signed in.
  const pages = hasAccountClosure ? ([...PAGES, 'accountClosure'] as const) : PAGES;
  return (
    <MenuGroupView hasDivider={false}>
      {pages.map((page) => (
        <MenuLinkView
          key={page}
          testID={ids[page]}
          isQuiet
          text={legal[page].title}
          onPress={() =>
            onLinkPressed(legal[page].title, page === 'legalDocuments' ? legalDocumentsLink : undefined)
          }
        />
      ))}
    </MenuGroupView>
  );
});
