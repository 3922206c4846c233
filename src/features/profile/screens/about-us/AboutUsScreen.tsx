/*
 * Builds the view model of the about page from the stores and hands it to the view that draws it.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { AboutUsScreenViewModel } from '../../view-models/AboutUsScreenViewModel';
import { AboutUsView } from './AboutUsView';

/** Who the broker is. */
export const AboutUsScreen = () => {
  const stores = useStores();
  return <AboutUsView vm={useViewModel(() => new AboutUsScreenViewModel(stores), [stores])} />;
};
