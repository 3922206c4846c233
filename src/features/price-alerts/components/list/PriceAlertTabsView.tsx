/*
 * Shows the slider that switches a list between its tabs, when the model wants triggered alerts
 * shown at all. The model owns the choice: its selected tab gives the starting position, and a
 * selection goes straight to its `onTabChange`.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { spacing } from '#/ui-kit/tokens/layout';
import type { PriceAlertTabsViewModel } from '../../view-models/PriceAlertTabsViewModel';
import { usePriceAlertTabs } from './usePriceAlertTabs';

/** The choice between pending and triggered alerts over a screen's list. */
export const PriceAlertTabsView = observer(({ model }: { model: PriceAlertTabsViewModel }) => {
  // Hooks run before the condition below, as their order must not change between renders.
  const tabs = usePriceAlertTabs(model);
  // There is no size before the first layout. `||` also turns a width of 0 into undefined, so the
  // slider isn't given a zero width.
  const [room, onLayout] = useComponentSize();
  return (
    model.showTriggeredAlerts && (
      <View onLayout={onLayout} style={styles.bar}>
        <SwitchSliderView
          tabs={tabs}
          initialValue={model.tabs.indexOf(model.selectedTab)}
          onSelect={model.onTabChange}
          fullScreen
          sliderHeight={32}
          extraHorizontalPadding={SIDES}
          windowWidth={room?.width || undefined}
        />
      </View>
    )
  );
});

/**
 * Left and right padding together.
 */
const SIDES = 2 * spacing[16];
const styles = { bar: { paddingVertical: spacing[8] } };
