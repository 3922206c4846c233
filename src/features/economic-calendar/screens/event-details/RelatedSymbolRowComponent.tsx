import { observer } from 'mobx-react-lite';
import { SymbolRowComponent } from '#/features/instruments/components/SymbolRowComponent';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import { useStores } from '#/root/useStores';
import { EVENT_DETAILS_SCREEN_ID } from '../../logic/calendarAnalytics';
import { eventDetailsTestIds } from './eventDetailsTestIds';

const { container, placeholder } = eventDetailsTestIds.symbolRow;

export const RelatedSymbolRowComponent = observer(({ name }: { name: string }) => {
  const store = useStores().marketDataStore.get(name);
  return (
    <SymbolRowComponent
      testID={`${container}.${name}`}
      store={store}
      location={EVENT_DETAILS_SCREEN_ID}
      screenId={EVENT_DETAILS_SCREEN_ID}
      entryType="home"
      PricesPlaceholderComponent={
        <SymbolRowSkeletonView
          testID={`${placeholder}.${name}`}
          name={name}
          description={store.description}
        />
      }
    />
  );
});
