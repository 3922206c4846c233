/*
 * Renders the older header and message view into a DOM and checks which controls appear and what a
 * press on them runs. The header tests render once, then render again with one prop changed, so
 * that the difference can come from that prop only.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { KitProvider } from '#/ui-kit/KitProvider';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { CloseIconSVG } from '../icons/legacyIcons';
import { BaseActionMessageView } from './BaseActionMessageView';
import { SubHeader } from './SubHeader';

// Unmounts what a test rendered, so that the next one does not find the same test IDs twice.
afterEach(cleanup);

// Each row pairs a button type with the test ID it is found by. The arrow's ID does not carry the
// header's prefix.
it.each([
  ['arrow', 'backButton'],
  ['close', 'subheader.close'],
  ['done', 'subheader.done'],
] as const)('the %s leads back, unless it has an action of its own', (backButtonType, testID) => {
  const goBack = vi.fn();
  const save = vi.fn();
  const header = (onBackButtonPress?: () => void) => (
    <KitProvider theme={lightTheme} goBack={goBack}>
      <SubHeader backButtonType={backButtonType} onBackButtonPress={onBackButtonPress} />
    </KitProvider>
  );
  const { rerender } = render(header());
  screen.getByTestId(testID).click();
  rerender(header(save));
  screen.getByTestId(testID).click();
  // One call each proves that an own action replaces goBack. If it ran in addition, the counts
  // would be 2 and 1.
  expect([goBack, save].map((action) => action.mock.calls.length)).toEqual([1, 1]);
});

it('draws an icon and its marks only when a press on it does something', () => {
  const header = (onRightIconPress?: () => void) => (
    <SubHeader
      rightIcon={CloseIconSVG}
      onRightIconPress={onRightIconPress}
      showRightIconLeftDot
      rightIconBadge={<Text testID="badge">3</Text>}
    />
  );
  // Counts the three parts together, so a mark left behind without its icon would give 1 or 2 and
  // fail.
  const countParts = () =>
    ['subheader.right', 'subheader.rightIconLeftDot', 'badge'].filter((id) => screen.queryByTestId(id))
      .length;
  const { rerender } = render(header());
  expect(countParts()).toBe(0);
  rerender(header(() => {}));
  expect(countParts()).toBe(3);
});

it('offers to try again in the words of the app', () => {
  const onReload = vi.fn();
  render(
    <KitProvider theme={lightTheme} texts={{ refresh: 'Aktualisieren' }}>
      <BaseActionMessageView message="Offline" secondaryButtonText="Support" onReload={onReload} />
    </KitProvider>,
  );
  screen.getByRole('button', { name: 'Aktualisieren' }).click();
  expect(onReload).toHaveBeenCalledOnce();
  // The secondary text was passed without an action for it.
  expect(screen.queryByText('Support')).toBeNull();
});
