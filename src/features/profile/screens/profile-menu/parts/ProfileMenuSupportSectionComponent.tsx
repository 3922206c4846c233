/*
 * Lists three help rows that differ in text and target but share one path: a press is reported to
 * analytics, and then the page opens in the app's web view. Titles and addresses come from the
 * locale store, so they follow the chosen language's strings.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

const ids = profileMenuScreenTestIds.support.actions;

/** The broker's own pages for those who need help. */
export const ProfileMenuSupportSectionComponent = observer(() => {
  const { analyticsStore, appNavigationStore, localeStore } = useStores();
  const { legal, profileMenuScreen, support } = localeStore.strings;
  const { title, actions } = profileMenuScreen.support;
  // The first argument is a fixed name for analytics, independent of the translated label; the
  // second is what the user gets to see. For example, the feedback row reports 'Leave Feedback'
  // but opens with the title found in support.leaveFeedback.
  const open = (linkText: string, page: { title: string; url: string }) => {
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: 'Profile Overview',
    });
    appNavigationStore.navigateToWebView({ title: page.title, link: page.url });
  };
  // The FAQ row builds its page by hand: it takes only the address from helpAndSupport and uses
  // the row's own label as the title.
  return (
    <MenuActionGroupView title={title}>
      <MenuActionRowView
        testID={ids.help}
        label={actions.help}
        leftIcon="ContactUs"
        onPress={() => open('Contact Us', legal.contactUs)}
      />
      <MenuActionRowView
        testID={ids.leaveFeedback}
        label={actions.leaveFeedback}
        leftIcon="Feedback"
        onPress={() => open('Leave Feedback', support.leaveFeedback)}
      />
      <MenuActionRowView
        testID={ids.faq}
        label={actions.faq}
        leftIcon="Faqs"
        onPress={() => open('FAQs', { title: actions.faq, url: legal.helpAndSupport.url })}
      />
    </MenuActionGroupView>
  );
});
