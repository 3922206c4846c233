import type { PropsWithChildren } from 'react';
import { ExpiredActiveTradingAccountModal } from './ExpiredActiveTradingAccountModal';
import { RateLimitOverlay } from './RateLimitOverlay';

/** What stops people from using the app while something is wrong with it. */
export const OverlayWrapperComponent = ({ children }: PropsWithChildren) => (
  <>
    {children}
    <ExpiredActiveTradingAccountModal />
    <RateLimitOverlay />
  </>
);
