/*
 * Creates the header's view model from the root stores and hands it to the view, which does all
 * the drawing.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuHeaderViewModel } from '../../../view-models/ProfileMenuHeaderViewModel';
import { ProfileMenuHeaderView } from './ProfileMenuHeaderView';

export const ProfileMenuHeaderComponent = () => {
  const stores = useStores();
  return <ProfileMenuHeaderView vm={useViewModel(() => new ProfileMenuHeaderViewModel(stores), [stores])} />;
};
