/*
 * Fills in a symbol row for the event details. The screen's ID serves as both location and screen,
 * and the test IDs end in the symbol's name to tell rows apart.
 */
import { NamedSymbolRow } from '#/features/instruments/components/NamedSymbolRow';
import { EVENT_DETAILS_SCREEN_ID } from '../../logic/calendarAnalytics';
import { eventDetailsTestIds } from './eventDetailsTestIds';

const { container, placeholder } = eventDetailsTestIds.symbolRow;

export const RelatedSymbolRowComponent = ({ name }: { name: string }) => (
  <NamedSymbolRow
    name={name}
    location={EVENT_DETAILS_SCREEN_ID}
    screenId={EVENT_DETAILS_SCREEN_ID}
    entryType="home"
    testID={`${container}.${name}`}
    placeholderTestID={`${placeholder}.${name}`}
  />
);
