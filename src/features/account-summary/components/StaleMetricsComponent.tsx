import { observer } from 'mobx-react-lite';
import type { StyleProp, TextStyle } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';

/** Under figures that have stopped, and would pass for those of a quiet market. */
export const StaleMetricsComponent = observer(({ style }: { style?: StyleProp<TextStyle> }) => {
  const { accountMetricsStore, localeStore } = useStores();
  return accountMetricsStore.isAccountMetricsStale ? (
    <TextView role="alert" preset="Body/XS" color="secondary" style={style}>
      {localeStore.strings.portfolioScreen.staleFigures}
    </TextView>
  ) : null;
});
