import { buildWeb } from '../scripts/buildWeb.ts';

/** Journeys go through the app as it is now. */
export default buildWeb;
