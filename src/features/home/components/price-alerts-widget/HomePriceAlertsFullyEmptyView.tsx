/*
 * Draws a bell, a title and a link for creating the first alert. The press is passed in, so the
 * view needs no view model.
 */
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { WidgetEmptyView } from '../widget/WidgetEmptyView';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

/**
 * Taken from the nested group, as the ids for an empty tab are different ones.
 */
const { container, createAlertButton } = priceAlertsWidgetTestIds.fullyEmpty;

/** For who has no alert at all. */
export const HomePriceAlertsFullyEmptyView = ({ onAddAlertPress }: { onAddAlertPress: () => void }) => {
  const { createAlert, fullyEmptyTitle } = useStrings().priceAlerts.priceAlertWidget;
  return (
    <WidgetEmptyView
      testID={container}
      picture={<IconView icon="EmptyAlertsBell" size={64} />}
      message={fullyEmptyTitle}
      link={{ text: createAlert, onPress: onAddAlertPress, testID: createAlertButton }}
    />
  );
};
