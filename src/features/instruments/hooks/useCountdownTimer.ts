import { useEffect, useState } from 'react';
import { connectorLead } from '#/network/connector/connectorTime';

const getSecondsUntil = (time: number | undefined): number =>
  time === undefined ? 0 : Math.floor(Math.max(0, time - Date.now() - connectorLead.get()) / 1000);

/**
 * The whole seconds left until the target by the connector's clock, 0 without one. The view that asks draws again
 * every second.
 */
export const useCountdownTimer = (target: Date | undefined, intervalMs = 500): number => {
  const time = target?.getTime();
  const [count, setCount] = useState(() => ({ time, seconds: getSecondsUntil(time) }));
  if (!Object.is(count.time, time)) setCount({ time, seconds: getSecondsUntil(time) });

  useEffect(() => {
    const update = () => {
      const seconds = getSecondsUntil(time);
      setCount((last) => (last.seconds === seconds ? last : { time, seconds }));
      return seconds;
    };
    if (!(update() > 0)) return undefined;
    const timer = setInterval(() => {
      if (update() <= 0) clearInterval(timer);
    }, intervalMs);
    return () => clearInterval(timer);
  }, [time, intervalMs]);

  return count.seconds;
};
