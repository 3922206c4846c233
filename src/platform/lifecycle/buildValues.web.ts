/** The page brings its settings along, so that one build serves every deployment. */
const text = document.getElementById('environment')?.textContent;

export const buildValues: Readonly<Record<string, string | undefined>> = text ? JSON.parse(text) : {};
