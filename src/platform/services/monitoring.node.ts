export { monitoring } from './monitoring.web';
