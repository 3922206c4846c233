import { cleanup, render } from '@testing-library/react';
import { createContext, use } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { useInSight } from '#/platform/scrolling/inSight';
import { InSightWhileFocused } from './InSightWhileFocused';

const Focus = createContext(true);
vi.mock('@react-navigation/native', () => ({ useIsFocused: () => use(Focus) }));

const drawn: string[] = [];

const Section = () => {
  drawn.push(useInSight() ? 'section in sight' : 'section out of sight');
  return null;
};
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

afterEach(cleanup);

it('a screen that comes is drawn before the sections of the one that it covers', () => {
  const { rerender } = render(<Screens isCovered={false} />);
  rerender(<Screens isCovered />);
  expect(drawn).toEqual(['section in sight', 'next screen', 'section out of sight']);
});
