/*
 * Draws the accordion of mock errors, one switch for each row of the ERRORS table. A switch shows
 * its flag from mockState, and a press runs the paired action, after which the observer redraws.
 * The flags do nothing here: for the network and subscription errors, useMockSwitches passes them
 * on to the code that acts on them.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { DebugToggle } from '../../components/DebugToggle';
import { developerTestIds } from '../../developerTestIds';
import { mockActions, mockState } from '../../stores/mockState';
import { DrawerSection } from './DrawerSection';

/**
 * The key serves three purposes: it finds the title in the locale strings, finds the test id and
 * identifies the row for React. `as const` keeps key and field as literal types, so a name missing
 * from any of those lookups fails to compile. Nothing in the types ties field to onChange, so a
 * new row must pair them correctly itself.
 */
const ERRORS = [
  {
    key: 'networkError',
    field: 'isMockNetworkErrorEnabled',
    onChange: mockActions.toggleNetworkErrorEnabled,
  },
  {
    key: 'symbolDataError',
    field: 'isMockSymbolDataErrorEnabled',
    onChange: mockActions.toggleSymbolDataErrorEnabled,
  },
  {
    key: 'createWatchlistError',
    field: 'isMockCRUDWatchlistErrorEnabled',
    onChange: mockActions.toggleCRUDWatchlistErrorEnabled,
  },
  {
    key: 'manageSymbolWatchlistError',
    field: 'isMockSymbolWatchlistErrorEnabled',
    onChange: mockActions.toggleSymbolWatchlistErrorEnabled,
  },
  {
    key: 'mockSubscriptionError',
    field: 'isMockSubscriptionError',
    onChange: mockActions.toggleSubscriptionErrorEnabled,
  },
  {
    key: 'mockPublicWatchlistDetailError',
    field: 'isMockPublicWatchlistDetailError',
    onChange: mockActions.togglePublicWatchlistDetailErrorEnabled,
  },
] as const;

export const ErrorSettingsSection = observer(() => {
  const titles = useStores().localeStore.strings.debugMenuSettings.errors;
  return (
    <DrawerSection
      testId="toggle-settings-accordion"
      title="Error Settings"
      isOpen={mockState.isErrorSettingsAccordionEnabled}
      onToggle={mockActions.toggleErrorSettingsAccordion}
    >
      {ERRORS.map(({ key, field, onChange }) => (
        <DebugToggle
          key={key}
          testId={developerTestIds.errors[key]}
          title={titles[key]}
          value={mockState[field]}
          onChange={onChange}
        />
      ))}
    </DrawerSection>
  );
});
