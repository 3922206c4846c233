/*
 * Shows a small centred line that names the source of the events. The name is kept out of the
 * translations and put into each language's text as its source parameter, so it reads the same in
 * all of them.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { economicCalendarTestIds } from '../economicCalendarTestIds';

/** Who provides the events. */
const VENDOR = 'FXStreet';

const testIds = economicCalendarTestIds.disclaimer;

/** Ends the events of every week. */
export const EconomicCalendarDisclaimerView = observer(() => (
  <View testID={testIds.container} style={{ paddingHorizontal: spacing[16] }}>
    <TextView testID={testIds.text} preset="Body/XS" color="secondary" align="center">
      {useStores().localeStore.t('economicCalendar.disclaimer.text', { source: VENDOR })}
    </TextView>
  </View>
));
