/*
 * Shows one web page under a header with a close button. The URL goes into a web view model, which
 * the content component draws, while leaving is left to the caller through `onClose`. Both modals
 * of this feature build on it and differ in test ID, URL and modal flag.
 */
import { observer } from 'mobx-react-lite';
import { WebViewContent } from '#/features/client-area/components/WebViewContent';
import { useWebViewViewModel } from '#/features/client-area/hooks/useWebViewViewModel';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { ModalHeader } from '#/legacy-ui/components/modals/ModalHeader';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';

/**
 * `testID` also prefixes that of the header, so changing it renames both.
 */
type FeesPageViewProps = { testID: string; url: string; isModal?: boolean; onClose: () => void };

/** A page of the broker's website that fills the screen under a button that closes it. */
export const FeesPageView = observer(({ testID, url, isModal, onClose }: FeesPageViewProps) => {
  // The styles follow the theme. The bottom safe area takes the secondary background, unlike the
  // content and the top.
  const styles = useStyles();
  const viewModel = useWebViewViewModel({ title: '', link: url });
  return (
    <Screen
      testID={testID}
      isModal={isModal}
      contentStyles={styles.content}
      topSafeAreaStyles={styles.top}
      bottomSafeAreaStyles={styles.bottom}
    >
      <ModalHeader
        testID={`${testID}.modalHeader`}
        icon={CloseIconSVG}
        onPress={onClose}
        style={styles.header}
      />
      <WebViewContent testID="webview" viewModel={viewModel} />
    </Screen>
  );
});

const useStyles = makeLegacyStyles(
  ({ theme: { colors } }) =>
    ({
      content: { backgroundColor: colors.product.background.base },
      top: { backgroundColor: colors.product.background.base },
      bottom: { backgroundColor: colors.product.background.secondary },
      header: { minHeight: 24, marginTop: 8, marginStart: 16, marginBottom: 16 },
    }) as const,
);
