/*
 * Builds the view model from the stores and lets it decide between nothing, the hero card and the
 * compact card.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { AccountStatusWidgetViewModel } from '../../view-models/AccountStatusWidgetViewModel';
import { AccountStatusCompactView } from './AccountStatusCompactView';
import { AccountStatusHeroView } from './AccountStatusHeroView';

/** The next step on the way to trading with real money, if there is one. */
export const HomeAccountStatusWidgetComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const stores = useStores();
  const vm = useViewModel(() => new AccountStatusWidgetViewModel(stores), [stores]);
  // Stays above the early return, since hooks must run in every render. The method is passed as it
  // is; an arrow function made here would be new each time and run the effect again.
  useFocusEffect(vm.onScreenFocus);

  const { widgetState: state } = vm;
  if (!state || !vm.isVisible) return null;
  const View = state === 'unauthenticated' ? AccountStatusHeroView : AccountStatusCompactView;
  return <View vm={vm} state={state} style={style} />;
});
