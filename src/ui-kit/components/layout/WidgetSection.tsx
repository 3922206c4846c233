import { SettledFromStart } from '#/platform/animation/Settling';
import { SightSection, type SightSectionProps } from '#/platform/scrolling/SightSection';
import { FailureBoundary } from '../failures/FailureBoundary';

/** The place of a widget in a scrolling view. It tells the widget whether it can be seen. */
export const WidgetSection = ({ children, ...section }: SightSectionProps) => (
  <SightSection {...section}>
    <FailureBoundary>
      <SettledFromStart>{children}</SettledFromStart>
    </FailureBoundary>
  </SightSection>
);
