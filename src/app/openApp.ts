import { showApp } from './showApp';
import { startUp } from './startUp';

export const openApp = (): void => showApp(startUp());
