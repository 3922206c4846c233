import { useScreenViewTracking } from './useScreenViewTracking';

type View = { screenId?: string; location?: string };

const Report = ({ screenId, location }: View & { screenId: string }) => {
  useScreenViewTracking({ screenId, location });
  return null;
};

/** Reports what holds it as a screen of its own, if it has a name. */
export const ScreenView = ({ screenId, location }: View) =>
  screenId ? <Report screenId={screenId} location={location} /> : null;
