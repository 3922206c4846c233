export { openSystemSettings } from './openSystemSettings.web';
