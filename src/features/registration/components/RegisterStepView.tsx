/*
 * Joins the registration's frame with the common form layout, so that a step supplies only its
 * texts, test ids and fields. The header's back press goes to the root navigation, and a log-out
 * handler adds the close button as well.
 */
import type { ComponentProps } from 'react';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { FormLayoutView, type FormLayoutViewProps } from '#/ui-kit/components/layout/FormLayoutView';
import { RegisterFrameView } from './RegisterFrameView';

type Header = ComponentProps<typeof RegisterFrameView>['header'];

/**
 * The omitted props are kept from callers because titles, button texts and test ids come in
 * through `texts` and `testIds`. Whatever else the form layout takes is passed on as it is.
 */
type RegisterStepViewProps = Omit<FormLayoutViewProps, 'buttonTestID' | 'buttonText' | 'testID' | 'title'> &
  Pick<Header, 'logoutLabel' | 'onLogoutPress'> & {
    texts: { title: string; continueButton: string; backButtonAccessibilityLabel: string };
    testIds: { header: string; continueButton: string };
  };

/** One step of the registration: its header, its fields and the way on. */
export const RegisterStepView = ({
  texts,
  testIds,
  logoutLabel,
  onLogoutPress,
  ...form
}: RegisterStepViewProps) => (
  <RegisterFrameView
    header={{
      testID: testIds.header,
      backButtonAccessibilityLabel: texts.backButtonAccessibilityLabel,
      onBackPress: useRootNavigation().goBack,
      logoutLabel,
      onLogoutPress,
      // Where there is no way back.
      showCloseButton: onLogoutPress !== undefined,
    }}
  >
    <FormLayoutView
      {...form}
      title={texts.title}
      buttonText={texts.continueButton}
      buttonTestID={testIds.continueButton}
    />
  </RegisterFrameView>
);
