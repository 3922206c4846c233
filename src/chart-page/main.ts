/*
 * Starts the page with its channel to the app.
 */
import { openChannel } from './openChannel';
import { startPage } from './startPage';

startPage(openChannel());
