/*
 * Shows the deposit button in the floating footer for live accounts and nothing for others. A
 * press goes to the same onDepositPress that the deposit row of the funding sheet uses.
 */
import { observer } from 'mobx-react-lite';
import type { LayoutChangeEvent } from 'react-native';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import type { ProfileMenuFundingViewModel } from '../../../view-models/ProfileMenuFundingViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';
import { FloatingFooterView } from './FloatingFooterView';

type ProfileMenuDepositCtaComponentProps = {
  fundingVm: ProfileMenuFundingViewModel;
  /**
   * Passed through to the footer's outer view, so the measured height includes the padding and the
   * bottom safe area, not just the button.
   */
  onLayout: (event: LayoutChangeEvent) => void;
};

export const ProfileMenuDepositCtaComponent = observer(
  ({ fundingVm, onLayout }: ProfileMenuDepositCtaComponentProps) => {
    const { depositCta } = useStores().localeStore.strings.profileMenuScreen;
    if (!fundingVm.isLiveAccount) return null;
    return (
      <FloatingFooterView onLayout={onLayout}>
        <ButtonView
          testID={profileMenuScreenTestIds.depositCta}
          isFullWidth
          size="lg"
          text={depositCta}
          onPress={fundingVm.onDepositPress}
        />
      </FloatingFooterView>
    );
  },
);
