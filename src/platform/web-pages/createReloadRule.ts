/**
 * Says whether a page that has loaded must load again. Android's web view sometimes ends without having drawn the
 * page, which then has no title. One more load is tried, until a page with a title comes.
 */
export const createReloadRule = (): ((title: string) => boolean) => {
  let wasReloaded = false;
  return (title) => {
    const mustReload = !title && !wasReloaded;
    wasReloaded = !title;
    return mustReload;
  };
};
