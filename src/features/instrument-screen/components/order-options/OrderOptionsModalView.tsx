/*
 * Draws the options in the order given and reports a press by index, so onItemPress must look into
 * the same list that is drawn here.
 */
import { View } from 'react-native';
import type { OrderOptionsModalViewModel } from '../../view-models/OrderOptionsModalViewModel';
import { OrderOptionsRowView } from './OrderOptionsRowView';

type OrderOptionsModalViewProps = Pick<OrderOptionsModalViewModel, 'options' | 'onItemPress'>;

export const OrderOptionsModalView = ({ options, onItemPress }: OrderOptionsModalViewProps) => (
  <View>
    {options.map((option, index) => (
      <OrderOptionsRowView key={option.key} option={option} onPress={() => onItemPress(index)} />
    ))}
  </View>
);
