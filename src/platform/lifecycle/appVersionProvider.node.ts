export { appVersionProvider } from './appVersionProvider.web';
