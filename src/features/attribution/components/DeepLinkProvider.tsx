import { type PropsWithChildren, useEffect, useEffectEvent } from 'react';
import { followAttribution } from '../stores/followAttribution';
import { useDeepLinkNavigate } from './useDeepLinkNavigate';

/** Connects the app to the service that knows which campaign has brought the user. */
export const DeepLinkProvider = ({ children }: PropsWithChildren) => {
  const { deepLinkNavigate } = useDeepLinkNavigate();
  const navigate = useEffectEvent(deepLinkNavigate);
  useEffect(() => followAttribution((target) => navigate(target)), []);
  return children;
};
DeepLinkProvider.displayName = 'DeepLinkProvider';
