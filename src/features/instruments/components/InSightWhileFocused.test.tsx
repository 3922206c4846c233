/*
 * Renders real React trees to check in which order a covered screen and the one that covers it are
 * drawn, and that a card still follows its price after focus returns at a bad moment. Focus comes
 * from a context that answers in place of the navigation hook. Sections and the next screen note
 * each drawing in a shared list, which the first test reads; the second watches the text of a host
 * element instead.
 */
import { cleanup, render } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { createContext, use } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, it, vi } from 'vitest';
import { useInSight } from '#/platform/scrolling/inSight';
import { useReadInSight } from '../hooks/useReadInSight';
import { InSightWhileFocused } from './InSightWhileFocused';

const Focus = createContext(true);
// Vitest lifts this call above the imports, which is fine because `Focus` is read only when the
// hook runs.
vi.mock('@react-navigation/native', () => ({ useIsFocused: () => use(Focus) }));

const drawn: string[] = [];

const Section = () => {
  drawn.push(useInSight() ? 'section in sight' : 'section out of sight');
  return null;
};
/**
 * One element for every drawing, so that React skips the section unless the context it reads has
 * changed. A new element each time would add entries to `drawn` on every rerender.
 */
const section = <Section />;

const NextScreen = () => {
  drawn.push('next screen');
  return null;
};

const Screens = ({ isCovered }: { isCovered: boolean }) => (
  <>
    <Focus value={!isCovered}>
      <InSightWhileFocused>{section}</InSightWhileFocused>
    </Focus>
    {isCovered && <NextScreen />}
  </>
);

const price = observable.box('1.08');
const Card = observer(() => useReadInSight()(() => price.get()));

/** So slow to hear that it is out of sight that React looks after something else meanwhile. */
const SlowCard = ({ onCover }: { onCover?: () => void }) => {
  if (!useInSight()) {
    if (onCover) setTimeout(onCover);
    // The timer falls due during these 20 ms, so it can run as soon as React lets go of the
    // thread.
    const end = performance.now() + 20;
    while (performance.now() < end);
  }
  return null;
};

afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

it('a screen that comes is drawn before the sections of the one that it covers', async () => {
  const { rerender } = render(<Screens isCovered={false} />);
  rerender(<Screens isCovered />);
  await vi.waitUntil(() => drawn.includes('section out of sight'));
  expect(drawn).toEqual(['section in sight', 'next screen', 'section out of sight']);
});

it('prices go on when the user comes back while the sections are just hearing that they are covered', async () => {
  // React would draw everything at once in a test's `act`.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
  const host = document.createElement('div');
  const root = createRoot(host);
  const onCover = vi.fn(() => show(true));
  // The order counts: the card with the price has drawn before the slow one asks for focus again,
  // and another slow one still follows.
  const cards = [<Card key="1" />, <SlowCard key="2" onCover={onCover} />, <SlowCard key="3" />];
  const show = (isFocused: boolean) =>
    flushSync(() =>
      root.render(
        <Focus value={isFocused}>
          <InSightWhileFocused>{cards}</InSightWhileFocused>
        </Focus>,
      ),
    );
  show(true);
  show(false);
  await vi.waitUntil(() => onCover.mock.calls.length > 0);
  // The price moves only after focus is back, so a card that had lost its subscription would stay
  // at 1.08 and the wait below would time out.
  runInAction(() => price.set('1.09'));
  await vi.waitUntil(() => host.textContent === '1.09');
  root.unmount();
});
