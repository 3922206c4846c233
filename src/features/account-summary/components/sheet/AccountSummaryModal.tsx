/*
 * Lays out the account summary as a bottom sheet: the account, its figures and the upgrade offer
 * scroll, while the margin warning and the portfolio button stay in a footer laid over them. The
 * parent owns visibility through `isShowing` and `closeModal`, and the latter is also handed to
 * the parts that lead elsewhere, so that they can close the sheet themselves. Leaving for the
 * portfolio takes two steps: the button records the wish and closes, and the dismissal of the
 * sheet then carries it out.
 */
import { observer } from 'mobx-react-lite';
import { useWindowDimensions, View } from 'react-native';
import type { AccountCardData } from '#/features/accounts/logic/AccountCardData';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useAccountSummaryModal } from '../../hooks/useAccountSummaryModal';
import { accountSummaryBarTestIds } from '../bar/accountSummaryBarTestIds';
import { AccountMarginLevelWarningCard } from './AccountMarginLevelWarningCard';
import { AccountSummaryCard } from './AccountSummaryCard';
import { AccountUpgradeSection } from './AccountUpgradeSection';
import { PortfolioSummaryCard } from './PortfolioSummaryCard';

type AccountSummaryModalProps = {
  isShowing: boolean;
  closeModal: () => void;
  /**
   * May be undefined; the account card then draws without details and the figures are not treated
   * as those of a temporary account.
   */
  accountData: AccountCardData | undefined;
  testId?: string;
};

/**
 * Share of the window's height that the sheet's content may take. In a window 805 high the limit
 * is `Math.floor(724.5)`, that is 724.
 */
const MOST_OF_WINDOW = 0.9;

const ONE_LINE = { numberOfLines: 1 };

/** The sheet of the bar. Its figures are followed only while it is on the screen. */
export const AccountSummaryModal = observer(
  ({ isShowing, closeModal, accountData, testId = '' }: AccountSummaryModalProps) => {
    // Handed on inverted as `isErrorOnLoadSymbols`: while the metrics load, a missing figure shows
    // a loader, and once loading is over it shows a dash instead of waiting on.
    const { isLoading } = useStores().accountMetricsStore;
    // `onNextScreen` has to stay on `onDismiss` rather than `onClose`, because it is the step that
    // navigates and the sheet should have gone by then.
    const { onAccountOverviewPressed, onNextScreen } = useAccountSummaryModal(closeModal, isShowing);
    const texts = useStrings().tradingScreen.accountSummaryBar.modal;
    const styles = useStyles();
    // Comes from a hook, so the height limit is worked out anew when the window changes, for
    // example on rotation.
    const { height } = useWindowDimensions();
    // The measured heights become the top and bottom padding of the scrolled content. Without them
    // its first and last rows could lie beneath the header and the footer.
    const [headerHeight, onHeaderLayout] = useMeasuredHeight();
    const [footerHeight, onFooterLayout] = useMeasuredHeight();
    return (
      <BottomSheetView
        testID={testId}
        visible={isShowing}
        onClose={closeModal}
        onDismiss={onNextScreen}
        headerTitle={texts.title}
        headerTitlePreset="Heading/MD"
        headerTitleProps={ONE_LINE}
        onHeaderLayout={onHeaderLayout}
        scrollable
        bottomInset={0}
        maxDynamicContentSize={Math.floor(height * MOST_OF_WINDOW)}
      >
        <SheetScrollView
          showsVerticalScrollIndicator={false}
          alwaysBounceVertical={false}
          contentContainerStyle={{ paddingTop: headerHeight, paddingBottom: footerHeight }}
        >
          <AccountSummaryCard accountData={accountData} />
          <PortfolioSummaryCard
            showMarginLevel
            presentationMode="modal"
            closeModal={closeModal}
            showDefaultValues={accountData?.isTemporary}
            isErrorOnLoadSymbols={!isLoading}
            containerStyle={styles.figures}
          />
          <AccountUpgradeSection closeModal={closeModal} />
        </SheetScrollView>
        <View onLayout={onFooterLayout} style={styles.footer}>
          <AccountMarginLevelWarningCard closeModal={closeModal} />
          <BaseButton
            testID={accountSummaryBarTestIds.modal.buttons.accountOverview}
            buttonType="Secondary"
            text={texts.buttons.viewPortfolio}
            onPress={onAccountOverviewPressed}
          />
        </View>
      </BottomSheetView>
    );
  },
);

/**
 * The footer is positioned absolutely and so takes no room in the layout, which is why its height
 * is measured above. It needs an opaque background, as content scrolls behind it, and adds the
 * safe area to its own bottom padding because the sheet is given a `bottomInset` of 0.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  figures: { marginTop: spacing[8], paddingHorizontal: 0, backgroundColor: colors.surface.primary },
  footer: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    padding: spacing[16],
    paddingBottom: spacing[16] + safePaddings.paddingBottom,
    backgroundColor: colors.surface.primary,
  },
}));
