/*
 * Shows a sheet while networkState.shouldModalShow holds. The outer component mounts and unmounts
 * the inner one, so the inner effect runs when the sheet appears. Closing goes through
 * networkActions, not through state kept here.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { networkActions, networkState } from '#/network/status/networkState';
import { useStores } from '#/root/useStores';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { useTestIds } from '#/test-ids/testIds';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { loadSheet, useIsSheetLoaded } from '../hooks/useIsSheetLoaded';
import { FailurePicture } from './FailurePicture';
import { PlainSheetView } from './PlainSheetView';

const getShouldModalShow = (): boolean => networkState.shouldModalShow;

const LostConnectionSheet = () => {
  const { otaUpdateViewModel } = useStores();
  const isSheetLoaded = useIsSheetLoaded();
  const { title, subtitle } = useStrings().hooks.useNetwork;
  const testIds = useTestIds().internetConnectionModal;
  // Takes the update prompt away, so that two sheets do not compete, and asks for the kit's sheet,
  // which replaces the plain one once isSheetLoaded turns true.
  useEffect(() => {
    otaUpdateViewModel.hideModal();
    loadSheet();
  }, [otaUpdateViewModel]);
  // Built once for both branches below, so the plain sheet and the kit's say the same.
  const content = (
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
  );
  const { closeNetworkModal } = networkActions;
  // A browser that loses the network in its first seconds has not fetched the kit's sheet yet.
  if (!isSheetLoaded) return <PlainSheetView onClose={closeNetworkModal}>{content}</PlainSheetView>;
  return (
    <BottomSheetView visible onClose={closeNetworkModal} bottomInset={0} accessibilityLabel={title}>
      {content}
    </BottomSheetView>
  );
};

/** Says that the network has gone, until it is back. */
export const InternetConnectionModal = () =>
  useSnapshot(getShouldModalShow) && (
    <OptionalPart>
      <LostConnectionSheet />
    </OptionalPart>
  );

/**
 * Nothing here depends on the theme, so a plain object will do. Without as const, 'center' would
 * widen to string and no longer fit the style type.
 */
const styles = {
  content: { alignItems: 'center' },
  subtitle: { marginTop: spacing[8], marginBottom: spacing[32] },
} as const;
