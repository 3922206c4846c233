import { StyleSheet } from 'react-native';
import { BannerView } from '#/ui-kit/components/banners/BannerView';

/** Says above a button why it cannot close positions now. */
export const ClosedMarketBannerView = (props: { label: string; testID: string }) => (
  <BannerView
    {...props}
    type="info"
    icon="Information"
    hasBorder
    labelPreset="Body/SM"
    labelTextStyle={styles.label}
  />
);

// Or a line with a countdown would break elsewhere from one second to the next.
const styles = StyleSheet.create({ label: { fontVariant: ['tabular-nums'] } });
