/*
 * Draws an instrument's alerts as rows, a portion at a time, with no scrolling of its own. The
 * rows share one model, which answers for their state and takes their presses.
 */
import { View } from 'react-native';
import { usePortions } from '#/ui-kit/components/lists/usePortions';
import type { PriceAlertListItem } from '../../logic/priceAlertItems';
import type { PriceAlertRowActions } from '../../view-models/PriceAlertRowActions';
import { PriceAlertRow } from './PriceAlertRow';

type PriceAlertListViewProps = {
  alerts: readonly PriceAlertListItem[];
  model: PriceAlertRowActions;
  testID?: string;
};

/** The alerts of an instrument, as a part of something that scrolls. */
export const PriceAlertListView = ({ alerts, model, testID }: PriceAlertListViewProps) => {
  // The separator below goes by the full length, not by this count, so a lone row drawn out of
  // many still has its line.
  const count = usePortions(alerts.length);
  return (
    <View testID={testID}>
      {alerts.slice(0, count).map((alert) => (
        <PriceAlertRow key={alert.id} priceAlert={alert} model={model} hideSeparator={alerts.length === 1} />
      ))}
    </View>
  );
};
