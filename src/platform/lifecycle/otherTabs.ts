export type TabChannel = { readonly post: (message: object) => void; readonly close: () => void };

/** A phone has one app, and nobody else to speak with. */
export const otherTabs = {
  /** Reaches the tabs that have joined under the same name. Nothing where that is impossible. */
  join: (_name: string, _onMessage: (message: object) => void): TabChannel | undefined => undefined,
  /** Comes back when no other tab has the turn, with what ends one's own. */
  takeTurn:
    async (_name: string): Promise<() => void> =>
    () => {},
};
