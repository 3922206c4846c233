/*
 * Puts the top-up button in the floating footer and mounts the sheet for choosing an amount beside
 * it. Both share one view model: the button calls onFooterPress, and the sheet follows the state
 * in demoDepositVm.
 */
import { observer } from 'mobx-react-lite';
import type { LayoutChangeEvent } from 'react-native';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import type { ProfileMenuDemoTopUpViewModel } from '../../../view-models/ProfileMenuDemoTopUpViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';
import { FloatingFooterView } from './FloatingFooterView';
import { ProfileMenuDemoTopUpBottomSheetView } from './ProfileMenuDemoTopUpBottomSheetView';

type ProfileMenuDemoTopUpCtaComponentProps = {
  vm: ProfileMenuDemoTopUpViewModel;
  onLayout: (event: LayoutChangeEvent) => void;
};

export const ProfileMenuDemoTopUpCtaComponent = observer(
  ({ vm, onLayout }: ProfileMenuDemoTopUpCtaComponentProps) => {
    const { demoTopUpCta } = useStores().localeStore.strings.profileMenuScreen;
    // This hides the sheet along with the button, even if it was open. No layout event comes from
    // a footer that is not drawn, so a parent that keeps the measured height has to notice the
    // absence by other means.
    if (!vm.canShowFooterCta) return null;
    return (
      <>
        <FloatingFooterView onLayout={onLayout}>
          <ButtonView
            testID={profileMenuScreenTestIds.demoTopUpCta}
            isFullWidth
            size="lg"
            text={demoTopUpCta}
            onPress={vm.onFooterPress}
          />
        </FloatingFooterView>
        <ProfileMenuDemoTopUpBottomSheetView vm={vm} />
      </>
    );
  },
);
