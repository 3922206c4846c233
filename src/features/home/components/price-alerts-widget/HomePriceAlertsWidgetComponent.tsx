/*
 * Puts the price alerts card together. One view model is made from the root stores and handed to
 * both the header and the content, so the two work on the same state.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { HomePriceAlertsViewModel } from '../../view-models/HomePriceAlertsViewModel';
import { useWhileInSight } from '../widget/useWhileInSight';
import { HomePriceAlertsContentComponent } from './HomePriceAlertsContentComponent';
import { HomePriceAlertsHeaderComponent } from './HomePriceAlertsHeaderComponent';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

/** For which instruments the account has price alerts. */
export const HomePriceAlertsWidgetComponent = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const stores = useStores();
  const vm = useViewModel(() => new HomePriceAlertsViewModel(stores), [stores]);
  // The method is passed without its object, so it has to work without being called on `vm`.
  useWhileInSight(vm.retryFailedLists);
  return (
    <BannerWidgetWrapperView
      testID={priceAlertsWidgetTestIds.container}
      style={style}
      containerStyle={UNCLIPPED}
    >
      <HomePriceAlertsHeaderComponent vm={vm} />
      <HomePriceAlertsContentComponent vm={vm} />
    </BannerWidgetWrapperView>
  );
};

/**
 * Kept outside the component so that each render passes the same object. It may stand below, since
 * it is read only at render.
 */
const UNCLIPPED = { overflow: 'visible' } as const;
