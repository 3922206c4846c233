/** The browser's SDK runs in Node too. Without an event source it hears of no change after its first answer. */
export { connectToFlagSdk as connectToFlagService } from './connectToFlagSdk';
