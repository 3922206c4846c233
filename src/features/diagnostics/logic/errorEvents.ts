import { deviceInfo } from '#/platform/device/deviceInfo';
import type { ErrorEvent } from '#/platform/services/MonitoringService';

/** What emulators cannot help. */
const IGNORED_ON_EMULATORS = ['TOO_MANY_REGISTRATIONS'];

export const shouldReportEvent = ({ message = '', stacktrace = '' }: ErrorEvent): boolean => {
  const text = `${message} ${stacktrace}`;
  return !deviceInfo.isEmulator || !IGNORED_ON_EMULATORS.some((ignored) => text.includes(ignored));
};

const LOCATION = /\(.*:(\d+):(\d+)\)$/gm;

/** Gives every line of a stack the file name under which the service knows the app's source maps. */
export const rewriteStackTrace = (stack: string): string =>
  stack.replace(LOCATION, '(index.android.bundle:$1:$2)');
