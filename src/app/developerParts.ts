import { createElement } from 'react';
import { StorybookScreen } from '#/features/developer-tools/screens/storybook/StorybookScreen';
import { DebugNotificationsStore } from '#/features/developer-tools/stores/DebugNotificationsStore';
import { loadLater } from '#/platform/loading/loadLater';
import { getRootStore } from '#/root/getRootStore';

export { PannableSettingsToggle } from '#/features/developer-tools/components/PannableSettingsToggle';
export { DebugSettingsDrawer } from '#/features/developer-tools/screens/debug-drawer/DebugSettingsDrawer';

const rootStore = getRootStore();
rootStore.debugNotificationsStore = new DebugNotificationsStore(rootStore);
rootStore.debugNotificationsStore.initializer.start();

const Catalogue = loadLater(async () => (await import('#/catalogue/AppCatalogue')).AppCatalogue);

export const Storybook = () => createElement(StorybookScreen, { Catalogue });
