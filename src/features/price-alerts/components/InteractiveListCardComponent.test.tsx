/*
 * Renders the card with different props and compares its whole text, which shows at once which
 * parts appear and in what order.
 */
import { cleanup, render } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { Text } from '#/platform/text/Text';
import { InteractiveListCardComponent } from './InteractiveListCardComponent';

afterEach(cleanup);

/**
 * The bar at the end of a text marks where one part stops, so that neighbours can't run together
 * unnoticed in `textContent`.
 */
const tabs = [
  { title: 'Active|', colorActive: '#fff', colorTitleActive: '#000', colorTitleInactive: '#888' },
];
const empty = { isActiveState: true, title: 'None|', buttonTitle: 'Add|', onPressButton: () => {} };
const error = { ...empty, title: 'Failed|', buttonTitle: 'Retry|' };

// The cases cover the default link text, an empty one that is kept and not replaced, an error that
// beats an active empty state, an inactive error that lets it through, and a state without a press
// handler, which shows no button.
it.each([
  [{}, 'Alerts|View allActive|rows'],
  [{ customTextViewAll: '', isHideTabs: true }, 'Alerts|rows'],
  [{ hideViewAll: true, empty, error }, 'Alerts|Active|Failed|Retry|'],
  [{ hideViewAll: true, empty, error: { ...error, isActiveState: false } }, 'Alerts|Active|None|Add|'],
  [{ hideViewAll: true, empty: { ...empty, onPressButton: undefined } }, 'Alerts|Active|None|'],
])('shows what applies first, case %#', (props, text) => {
  const { container } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <InteractiveListCardComponent
        title="Alerts|"
        tabs={tabs}
        selectedTab="Active"
        isGliding={false}
        onSelectTab={() => {}}
        {...props}
      >
        <Text>rows</Text>
      </InteractiveListCardComponent>
    </SafeAreaInsetsContext>,
  );
  expect(container.textContent).toBe(text);
});
