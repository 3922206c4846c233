/*
 * Draws the modal that asks people to turn on notifications for price alerts. It holds no state:
 * the view model passed in decides whether it is visible and takes both answers. A request to
 * close the modal goes to the same handler as the second button, so leaving it counts as putting
 * the question off.
 */
import { observer } from 'mobx-react-lite';
import { AppModal } from '#/legacy-ui/components/modals/AppModal';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { NotificationPermissionRequestViewModel } from '../view-models/NotificationPermissionRequestViewModel';
import { DialogButtons } from './DialogButtons';

/**
 * Start of the buttons' test ids, as in
 * priceAlerts.requestNotificationPermissionDialog.primaryButton.
 */
const TEST_ID = 'priceAlerts.requestNotificationPermissionDialog';

type NotificationPermissionRequestDialogProps = {
  /**
   * Narrowed to what is read here, so a plain object with these three members will do.
   */
  vm: Pick<NotificationPermissionRequestViewModel, 'shouldShowPrompt' | 'onEnablePermission' | 'onNotNow'>;
};

/** Says what the notifications are for, before the system asks. */
export const NotificationPermissionRequestDialog = observer(
  ({ vm }: NotificationPermissionRequestDialogProps) => {
    const styles = useStyles();
    const { t } = useStores().localeStore;
    const { EmptyNotificationErrorLight } = illustrationRegistry;
    return (
      <AppModal
        isVisible={vm.shouldShowPrompt}
        onRequestCloseModal={vm.onNotNow}
        containerStyle={styles.card}
        icon={<EmptyNotificationErrorLight />}
        title={t('priceAlerts.dialogs.notificationPermissionTitle')}
        titleStyle={styles.title}
        description={t('priceAlerts.dialogs.notificationPermissionDescription')}
      >
        <DialogButtons
          primary={{
            text: t('priceAlerts.dialogs.enableNotifications'),
            onPress: vm.onEnablePermission,
            testID: `${TEST_ID}.primaryButton`,
          }}
          secondary={{
            text: t('priceAlerts.dialogs.notNow'),
            onPress: vm.onNotNow,
            testID: `${TEST_ID}.secondaryButton`,
          }}
        />
      </AppModal>
    );
  },
);

/**
 * lineHeight comes after the spread, so 26 replaces the line height of the heading; put before it,
 * the typeface's own value could win.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  card: { padding: spacing[16], backgroundColor: colors.surface.primary },
  title: { ...typeface.heading.lg, lineHeight: 26 },
}));
