import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import type { NavigationParts } from '#/navigation/screens';
import { booleanEnv } from '#/network/config/booleanEnv';
import { loadLater } from '#/platform/loading/loadLater';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { useStores } from '#/root/useStores';

const load = () => import('./developerParts');

/** Not even loaded before a developer has switched the menu on. */
const whileMenuIsOn = (loadPart: () => Promise<ComponentType>) => {
  const Part = loadLater(loadPart);
  return observer(() => (useStores().debugMenuStore.isEnabled ? <Part /> : null));
};

/** What developers have beside the app. Builds without their menu know nothing of it. */
export const developerTools: Pick<
  NavigationParts,
  'DebugSettingsDrawer' | 'PannableSettingsToggle' | 'StorybookScreen'
> = booleanEnv.debugMenuEnabled
  ? {
      DebugSettingsDrawer: whileMenuIsOn(async () => (await load()).DebugSettingsDrawer),
      PannableSettingsToggle: whileMenuIsOn(async () => (await load()).PannableSettingsToggle),
      StorybookScreen: loadLater(async () => (await load()).Storybook),
    }
  : {};

/** Tests from outside open it by its name. It starts the app anew, so elsewhere it is empty. */
export const TestScreen: ComponentType = booleanEnv.debugMenuEnabled
  ? loadLater(async () => (await import('#/features/developer-tools/screens/test/TestScreen')).TestScreen)
  : () => null;

/** Shows a developer what the app and the connector say to each other. */
export const startTrafficRelay = async (): Promise<void> => {
  if (!booleanEnv.debugMenuEnabled || !booleanEnv.tradingSDKInterceptorEnabled) return;
  const { tradingSDKInterceptor } = await loadPersistently(
    () => import('#/features/developer-tools/relay/TradingSDKInterceptor'),
  );
  tradingSDKInterceptor.init();
};
