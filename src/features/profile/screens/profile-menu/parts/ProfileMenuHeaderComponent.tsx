import { useProfileMenuHeaderViewModel } from '../useProfileMenuHeaderViewModel';
import { ProfileMenuHeaderView } from './ProfileMenuHeaderView';

export const ProfileMenuHeaderComponent = () => (
  <ProfileMenuHeaderView vm={useProfileMenuHeaderViewModel()} />
);
