let depth = 0;

/** How many styles lie over the app's own. */
export const getSystemBarStyleDepth = (): number => depth;

export const pushSystemBarStyle = (): (() => void) => {
  depth += 1;
  return () => {
    depth -= 1;
  };
};
