import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { getRootStore } from '#/root/getRootStore';
import { useStores } from '#/root/useStores';

const HomeScreenRedesign = loadLater(async () => (await import('./HomeScreenRedesign')).HomeScreenRedesign);
const HomeScreenRefactored = loadLater(
  async () => (await import('./legacy/HomeScreenRefactored')).HomeScreenRefactored,
);

const choose = (isRedesigned: boolean) => (isRedesigned ? HomeScreenRedesign : HomeScreenRefactored);

const FLAG = 'HOME_SCREEN_REDESIGN_2026_04';

/** The first screen of the Home tab, in the generation that the flags choose. */
export const HomeScreen = Object.assign(
  observer(() => {
    const Screen = choose(useStores().featureFlagsStore.get(FLAG).payload);
    return <Screen />;
  }),
  { preload: () => choose(getRootStore().featureFlagsStore.get(FLAG).payload).preload() },
);
