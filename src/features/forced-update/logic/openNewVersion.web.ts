import { reloadApp } from '#/platform/lifecycle/reloadApp';

/** A page comes from no store: its server has the newest build. */
export const openNewVersion = async (_marketLink: string | undefined): Promise<void> => reloadApp();
