export { getRegionName } from './regionNames.web';
