import { useEffect, useRef, useState } from 'react';
import { reachability } from '../connection/reachability';

/**
 * Has a picture that failed fetched again when there is a network, once for each time that it was away. So one that
 * does not exist is not asked for for ever. The number is part of the picture's key.
 */
export const useAttempts = (uri: string | undefined) => {
  const [attempt, setAttempt] = useState(0);
  const [failedUri, setFailedUri] = useState<string>();
  const repeatedUri = useRef<string>(undefined);
  const hasFailed = failedUri !== undefined && failedUri === uri;
  useEffect(() => {
    if (!hasFailed) return;
    return reachability.subscribe(({ isConnected, isInternetReachable }) => {
      if (isConnected === false || isInternetReachable === false) repeatedUri.current = undefined;
      else if (isInternetReachable && repeatedUri.current !== uri) {
        repeatedUri.current = uri;
        setFailedUri(undefined);
        setAttempt((count) => count + 1);
      }
    });
  }, [hasFailed, uri]);
  return { attempt, onError: () => setFailedUri(uri) };
};
