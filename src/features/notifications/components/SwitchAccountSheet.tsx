/*
 * Shows a confirmation sheet for as long as the view model has an errand in question. Consent and
 * dismissal go to the model, which opens and closes the sheet through errandInQuestion. The login
 * alone is kept here, because the text must outlast the errand.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { NOTIFICATIONS_LOCATION } from '../logic/notificationsLocation';
import type { NotificationsViewModel } from '../view-models/NotificationsViewModel';
import { notificationScreenTestIds } from './notificationTestIds';

const testIds = notificationScreenTestIds.notificationCard.activationModal;
const message = { marginBottom: 16 };

/** Asks for the switch to the account of a notification. */
export const SwitchAccountSheet = observer(({ model }: { model: NotificationsViewModel }) => {
  const { activationModal: texts } = useStrings().notificationScreen.notificationCard;
  const { errandInQuestion } = model;
  // The sheet still names it while it slides out.
  const [login, setLogin] = useState('');
  // Without an errand the last login stands in, so the comparison below finds no change.
  const asked = errandInQuestion ? model.getLogin(errandInQuestion.notification) : login;
  // Setting state while rendering makes React render this component again at once, before its
  // children, so they do not get the old login. The condition keeps that from looping.
  if (asked !== login) setLogin(asked);
  return (
    <ConfirmationModal
      testID={testIds.name}
      isShowing={errandInQuestion !== undefined}
      closeModal={model.onSwitchDismiss}
      title={texts.title}
      primaryButtonTitle={texts.button}
      primaryButtonVariant="default"
      onPrimaryButtonClick={model.onSwitchConfirm}
      screenId="Switch Trading Account"
      location={NOTIFICATIONS_LOCATION}
    >
      <TextView testID={testIds.content} color="secondary" align="center" style={message}>
        {texts.leftMessage}
        <TextView preset="Label/MD">{` ${login} `}</TextView>
        {texts.rightMessage}
      </TextView>
    </ConfirmationModal>
  );
});
