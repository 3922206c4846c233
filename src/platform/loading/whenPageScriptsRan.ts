/** The page loads the code of the first screen by itself. Asked for earlier, it could travel and run twice. */
export const whenPageScriptsRan = async (): Promise<void> => {
  await (globalThis as { pageScripts?: Promise<unknown> }).pageScripts;
};
