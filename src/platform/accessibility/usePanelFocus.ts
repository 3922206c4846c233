/** For a panel that takes the keyboard's focus while it is open. Phones move their focus by themselves. */
export const usePanelFocus = (_isOpen: boolean): object => ({});
