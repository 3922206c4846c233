import { findPackagedPage } from './packagedPages';

/** The page with the licences of the open-source software in the app. It comes with the app. */
export const licencesPage: string = findPackagedPage('licenses.html');
