import { useStores } from '#/root/useStores';

/** Opens the list of trading accounts. `location` is the screen that does so. */
export const useSwitchAccountModal = () => {
  const { analyticsStore, appNavigationStore } = useStores();
  const onSwitchAccountPress = (location: string) => {
    analyticsStore.track('Button Clicked', { type: 'Click', link_text: 'Switch', location });
    appNavigationStore.navigateToSwitchAccountModal(location);
  };
  return { onSwitchAccountPress };
};
