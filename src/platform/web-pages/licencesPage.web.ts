/** The page with the licences of the open-source software in the app. It comes with the app. */
export const licencesPage = `${globalThis.location?.origin}/WebChart.bundle/licenses.html`;
