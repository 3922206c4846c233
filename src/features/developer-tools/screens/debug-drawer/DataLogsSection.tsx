/*
 * Draws the accordion of diagnostic data: the log level choice, the analytics id, the subscribed
 * symbols, the last logout reason and the push notifications. DataLogsSection reads only the open
 * flag, while the inner DataLogs reads the stores, so a change in the data redraws the content and
 * not the accordion around it. Rows that can be copied share the one function from useCopy, which
 * also reports the result.
 */
import { observer } from 'mobx-react-lite';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { useStores } from '#/root/useStores';
import { DebugDivider } from '../../components/DebugDivider';
import { DebugListView } from '../../components/DebugListView';
import { DebugSection } from '../../components/DebugSection';
import { DebugValueDisplay } from '../../components/DebugValueDisplay';
import { mockActions, mockState } from '../../stores/mockState';
import { DrawerSection } from './DrawerSection';
import { LogLevelView } from './LogLevelView';
import { useCopy } from './useCopy';

const DataLogs = observer(() => {
  const { debugNotificationsStore, marketDataStore } = useStores();
  const copy = useCopy();
  // While no logout is recorded, the row is named from "No logs" and an empty method, with an
  // empty description. The defaults step in for undefined fields only, so a null source would be
  // printed as "null".
  const { method = '', source = 'No logs', description = '' } = mockState.lastLogoutReason ?? {};
  const { anonymousId } = segmentClient;
  const { initialNotification, notificationsToken } = debugNotificationsStore;
  return (
    <>
      <DebugDivider />
      <LogLevelView />
      <DebugSection title="Debug Data">
        <DebugValueDisplay name="Segment anonymousId" value={anonymousId} onPress={() => copy(anonymousId)} />
        <DebugValueDisplay
          name="Symbols Subscribed"
          value={() => {
            // The value is handed over as a function, so the symbols are read when the display
            // calls it and not while this component renders. For EURUSD and XAUUSD the text is "2
            // symbols", a blank line, then "EURUSD, XAUUSD".
            const { watchedSymbols } = marketDataStore;
            return [`${watchedSymbols.length} symbols`, '', watchedSymbols.join(', ')].join('\n');
          }}
        />
      </DebugSection>
      <DebugSection title="Last Logout Reason">
        <DebugValueDisplay
          name={`${source} ${method}`}
          value={description}
          onPress={() => copy(JSON.stringify(mockState.lastLogoutReason))}
        />
      </DebugSection>
      <DebugSection title="Push Notifications">
        <DebugValueDisplay
          name="Notifications Token"
          value={notificationsToken}
          onPress={() => copy(notificationsToken)}
        />
        <DebugValueDisplay
          name="App launched by notification"
          value={initialNotification}
          onPress={() => copy(initialNotification)}
        />
        <DebugListView
          title="Foreground notifications"
          data={debugNotificationsStore.foregroundNotificationsList}
          onPressItem={copy}
          onClear={debugNotificationsStore.onClearForegroundNotificationsList}
        />
        <DebugListView
          title="Background notifications"
          data={debugNotificationsStore.backgroundNotificationsList}
          onPressItem={copy}
          onClear={debugNotificationsStore.onClearBackgroundNotificationsList}
        />
      </DebugSection>
    </>
  );
});

export const DataLogsSection = observer(() => (
  <DrawerSection
    testId="toggle-data-logs-accordion"
    title="Data Logs"
    isOpen={mockState.isDataLogsAccordionEnabled}
    onToggle={mockActions.toggleDataLogsAccordion}
  >
    <DataLogs />
  </DrawerSection>
));
