import { createEvent } from '#/platform/events/createEvent';
import type { ReachabilityInfo, ReachabilityService } from './ReachabilityService';

const TIME_LIMIT_MS = 5_000;
const NEXT_LOOK_MS = { reachable: 60_000, unreachable: 5_000 };

const finding = createEvent<ReachabilityInfo>();
let probe: string | undefined;
let latestLook = 0;
let nextLook: ReturnType<typeof setTimeout> | undefined;

/** Any answer will do, and `no-cors` lets a page hear one from everywhere. */
const answers = async (url: string): Promise<boolean> => {
  try {
    const signal = AbortSignal.timeout(TIME_LIMIT_MS);
    await fetch(url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store', signal });
    return true;
  } catch {
    return false;
  }
};

/**
 * The probe alone cannot say that a browser is offline: content blockers, company networks and developers'
 * machines keep pages from it. While the server that this page came from answers, there is a network. Nor is
 * `navigator.onLine` enough, which knows no network on a machine that serves the page to itself.
 */
const look = async (): Promise<ReachabilityInfo> => {
  latestLook += 1;
  const thisLook = latestLook;
  const isReachable = (probe !== undefined && (await answers(probe))) || (await answers('/'));
  // A newer look knows better.
  if (thisLook !== latestLook) return { isConnected: undefined, isInternetReachable: undefined };
  clearTimeout(nextLook);
  const delay = NEXT_LOOK_MS[isReachable ? 'reachable' : 'unreachable'];
  if (finding.hasListeners()) nextLook = setTimeout(look, delay);
  const info = { isConnected: isReachable || navigator.onLine, isInternetReachable: isReachable };
  finding.report(info);
  return info;
};

window.addEventListener('online', look);
window.addEventListener('offline', look);

export const reachability: ReachabilityService = {
  configure: (url) => {
    probe = url;
  },
  subscribe: finding.subscribe,
  refresh: look,
};
