/*
 * Lets the user choose push and e-mail notifications on a step with a picture. Both choices and
 * the loading flag live in the view model; the rows show them and report a press as a toggle. The
 * rows are passed as `aboveButton`, next to the button, while the picture fills the content area.
 */
import { observer } from 'mobx-react-lite';
import { Image, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { RegisterStepView } from '../../components/RegisterStepView';
import { NotificationsOptInScreenViewModel } from '../../view-models/NotificationsOptInScreenViewModel';
import { notificationsOptInScreenTestIds as testIds } from './notificationsOptInScreenTestIds';
import { PreferenceRowView } from './PreferenceRowView';

export const NotificationsOptInScreen = observer(() => {
  const styles = useStyles();
  // Not all stores: the registration itself replaces them.
  const { localeStore, notificationsStore, registerFormStore } = useStores();
  // `localeStore` is left out of the list because the component alone reads it. New texts redraw
  // the step but do not need a new view model.
  const vm = useViewModel(
    () => new NotificationsOptInScreenViewModel({ notificationsStore, registerFormStore }),
    [notificationsStore, registerFormStore],
  );
  const texts = localeStore.strings.registerNotificationsOptInScreen;

  // A row shows what the view model says and not what was pressed, so a push choice that the view
  // model does not accept stays unticked. The text for blocked push is a polite live region: a
  // screen reader can announce it without moving the focus. The picture carries no information and
  // is hidden from screen readers.
  return (
    <RegisterStepView
      texts={texts}
      testIds={testIds}
      subtitle={`${texts.body}\n${texts.bodySecondary}`}
      isLoading={vm.loading}
      onSubmit={vm.onContinuePress}
      aboveButton={
        <View style={styles.rows}>
          <PreferenceRowView
            testID={testIds.pushCheckbox}
            label={texts.enablePushLabel}
            checked={vm.isPushEnabled}
            onToggle={vm.onPushToggle}
          />
          {vm.isPushBlocked && (
            <TextView preset="Label/XS" color="secondary" accessibilityLiveRegion="polite">
              {texts.pushBlocked}
            </TextView>
          )}
          <PreferenceRowView
            testID={testIds.emailCheckbox}
            label={texts.enableEmailLabel}
            checked={vm.isEmailEnabled}
            onToggle={vm.onEmailToggle}
          />
        </View>
      }
    >
      <View style={styles.pictureArea}>
        <Image
          aria-hidden
          source={illustrationRegistry.OnboardingNotificationBanner}
          resizeMode="contain"
          style={styles.picture}
        />
      </View>
    </RegisterStepView>
  );
});

/**
 * The picture's height follows the free space between its limits. With 300 free it stops at 200
 * and is centred, with 50 left above and below; with 120 free it takes 120; with 50 free it still
 * keeps 80.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  rows: { gap: spacing[8] },
  pictureArea: { flex: 1, justifyContent: 'center' },
  // On a small phone it gets what the texts leave, or lies below them.
  picture: { flex: 1, width: '100%', minHeight: 80, maxHeight: 200 },
}));
