/*
 * Wraps a bottom sheet with fixed texts about pausing the registration and a link to the support
 * inside the description. The caller decides on visibility, closing and the second button.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { BottomSheetView, type BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { InlineLinkView } from './InlineLinkView';

type PauseSheetViewProps = Pick<
  BottomSheetViewProps,
  'testID' | 'visible' | 'onClose' | 'bottomInset' | 'secondaryButton'
> & { onContactSupport: () => void };

/** For whoever wants to leave before the account is open. The second button is the way out. */
export const PauseSheetView = observer(({ onContactSupport, ...sheet }: PauseSheetViewProps) => {
  // The title and the first button are set after the spread of `sheet`, so they win. Continuing is
  // the same as closing: both call `onClose`.
  const texts = useStores().localeStore.strings.sca.onboarding.closeOnboardingModal;
  return (
    <BottomSheetView
      {...sheet}
      headerTitle={texts.title}
      primaryButton={{ text: texts.continueButton, onPress: sheet.onClose }}
    >
      <TextView preset="Label/SM" color="secondary">
        {texts.description}
        <InlineLinkView preset="Label/SM" onPress={onContactSupport}>
          {texts.supportEmail}
        </InlineLinkView>
      </TextView>
    </BottomSheetView>
  );
});
