/** Shows a page in a window of its own, for many pages refuse to be shown within another one. */
export const openWindow: ((address: string) => void) | undefined = (address) => {
  window.open(address, '_blank', 'noopener,noreferrer');
};
