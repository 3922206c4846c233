import type { PropsWithChildren } from 'react';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { ExpiredActiveTradingAccountModal } from './ExpiredActiveTradingAccountModal';
import { RateLimitOverlay } from './RateLimitOverlay';

/** What stops people from using the app while something is wrong with it. */
export const OverlayWrapperComponent = ({ children }: PropsWithChildren) => (
  <>
    {children}
    <OptionalPart>
      <ExpiredActiveTradingAccountModal />
    </OptionalPart>
    <OptionalPart>
      <RateLimitOverlay />
    </OptionalPart>
  </>
);
