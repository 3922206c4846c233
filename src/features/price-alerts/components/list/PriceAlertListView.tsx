import { View } from 'react-native';
import type { PriceAlertListItem } from '../../logic/priceAlertItems';
import type { PriceAlertRowActions } from '../../view-models/PriceAlertRowActions';
import { PriceAlertRow } from './PriceAlertRow';

type PriceAlertListViewProps = {
  alerts: readonly PriceAlertListItem[];
  model: PriceAlertRowActions;
  testID?: string;
};

/** A few alerts, as a part of something that scrolls. */
export const PriceAlertListView = ({ alerts, model, testID }: PriceAlertListViewProps) => (
  <View testID={testID}>
    {alerts.map((alert) => (
      <PriceAlertRow key={alert.id} priceAlert={alert} model={model} hideSeparator={alerts.length === 1} />
    ))}
  </View>
);
