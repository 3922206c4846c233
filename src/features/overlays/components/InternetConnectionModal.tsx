import { useEffect } from 'react';
import { View } from 'react-native';
import { useTestIds } from '#/features/diagnostics/logic/test-ids/testIds';
import { useStrings } from '#/localisation/useStrings';
import { networkActions, networkState } from '#/network/status/networkState';
import { useStores } from '#/root/useStores';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { FailurePicture } from './FailurePicture';

const getShouldModalShow = (): boolean => networkState.shouldModalShow;

/** Says that the network has gone, until it is back. */
export const InternetConnectionModal = () => {
  const { otaUpdateViewModel } = useStores();
  const isShowing = useSnapshot(getShouldModalShow);
  const { title, subtitle } = useStrings().hooks.useNetwork;
  const testIds = useTestIds().internetConnectionModal;
  useEffect(() => {
    if (isShowing) otaUpdateViewModel.hideModal();
  }, [isShowing, otaUpdateViewModel]);
  return (
    <BottomSheetView visible={isShowing} onClose={networkActions.closeNetworkModal} bottomInset={0}>
      <View testID={testIds.container} style={styles.content}>
        <FailurePicture testID={testIds.icon} />
        <TextView testID={testIds.title} preset="Subheading/MD" align="center" accessibilityRole="header">
          {title}
        </TextView>
        <TextView
          testID={testIds.subtitle}
          preset="Body/MD"
          color="secondary"
          align="center"
          style={styles.subtitle}
        >
          {subtitle}
        </TextView>
      </View>
    </BottomSheetView>
  );
};

const styles = {
  content: { alignItems: 'center' },
  subtitle: { marginTop: spacing[8], marginBottom: spacing[32] },
} as const;
