/*
 * Explains an empty list of the newer history with one of three views: no account, a failed
 * connection or simply no records. `HistoryEmptyStateComponent` chooses among them from two flags
 * and holds no state. The views share one set of themed styles, in which each combines a common
 * column with its own distance from the top. Loading is not among the cases, so the caller has to
 * deal with it before showing this.
 */
import { View } from 'react-native';
import { usePromptCreateAccount } from '#/features/client-area/hooks/usePromptCreateAccount';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { historyTestIds } from '../historyTestIds';

/**
 * `hasError` counts only when there is an account, and `onReload` is used by the failure view
 * alone.
 */
type HistoryEmptyStateProps = { hasTradingAccounts: boolean; hasError: boolean; onReload: () => void };

/**
 * The branch of the id tree whose three groups match the three views below.
 */
const testIds = historyTestIds.emptyState;

/**
 * Has no button, as there is nothing the user could do here about an empty history.
 */
const HistoryEmptyView = () => {
  const styles = useStyles();
  const { title } = useStrings().historyScreenRedesign.emptyState.empty;
  return (
    <View testID={testIds.empty.container} style={[styles.column, styles.low]}>
      <IconView icon="Search" size={60} />
      <TextView testID={testIds.empty.title} preset="Label/SM" align="center" style={styles.title}>
        {title}
      </TextView>
    </View>
  );
};

/**
 * The one view with a way to try again. What is loaded anew is up to the caller's `onReload`.
 */
const HistoryConnectionFailureView = ({ onReload }: { onReload: () => void }) => {
  const styles = useStyles();
  const texts = useStrings().historyScreenRedesign.emptyState.connectionFailure;
  const ids = testIds.connectionFailure;
  return (
    <View testID={ids.container} style={[styles.column, styles.low, styles.inset]}>
      <View testID={ids.icon} style={styles.badge}>
        <IconView icon="AlertTriangle" size={20} />
      </View>
      <TextView testID={ids.title} preset="Subheading/MD" align="center" style={styles.heading}>
        {texts.title}
      </TextView>
      <TextView
        testID={ids.description}
        preset="Body/SM"
        color="secondary"
        align="center"
        style={styles.description}
      >
        {texts.description}
      </TextView>
      <ButtonView
        testID={ids.reload}
        variant="neutral"
        text={texts.reload}
        onPress={onReload}
        style={styles.button}
      />
    </View>
  );
};

/**
 * Takes no props: the prompt for creating an account comes from a hook, so the caller need not
 * know how an account is made.
 */
const HistoryNoAccountView = () => {
  const styles = useStyles();
  const texts = useStrings().historyScreenRedesign.emptyState.noAccount;
  const ids = testIds.noAccount;
  const { promptCreateAccount } = usePromptCreateAccount();
  // The name needs a capital letter because JSX reads a lower-case tag as a built-in element. The
  // picture is looked up at each render and so follows the theme.
  const Picture =
    illustrationRegistry[styles.isDark ? 'PortfolioNotLoggedInErrorDark' : 'PortfolioNotLoggedInErrorLight'];
  return (
    <View testID={ids.container} style={[styles.column, styles.high, styles.inset]}>
      <Picture width={160} height={160} />
      <TextView testID={ids.title} preset="Subheading/MD" align="center" style={styles.heading}>
        {texts.title}
      </TextView>
      <ButtonView
        testID={ids.addAccount}
        text={texts.addAccount}
        onPress={promptCreateAccount}
        style={styles.button}
      />
    </View>
  );
};

/** Why a list of the history shows nothing. */
export const HistoryEmptyStateComponent = ({
  hasTradingAccounts,
  hasError,
  onReload,
}: HistoryEmptyStateProps) => {
  // Checked before the error: without an account, a reload could not bring any records, so the way
  // to an account is shown even if loading failed as well.
  if (!hasTradingAccounts) return <HistoryNoAccountView />;
  // Without an error the list is taken to be truly empty, so a failure that is not passed as
  // `hasError` would read as "no records".
  return hasError ? <HistoryConnectionFailureView onReload={onReload} /> : <HistoryEmptyView />;
};

/**
 * `isDark` is no style but a flag carried along with them, which saves the view with the picture
 * from reading the theme itself. `low` and `high` say where the content starts: `low` has the
 * larger space above it, while `high` leaves more room for the tall picture. The badge is a circle
 * because its sides are equal and its radius is that of a pill.
 */
const useStyles = makeStyles(({ theme: { colors, dark, radius, spacing } }) => ({
  isDark: dark,
  column: { alignItems: 'center' },
  low: { paddingTop: spacing[64] },
  high: { paddingTop: spacing[32] },
  inset: { paddingHorizontal: spacing[16] },
  title: { marginTop: spacing[16] },
  heading: { marginTop: spacing[24] },
  description: { marginTop: spacing[8] },
  button: { marginTop: spacing[24] },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    borderRadius: radius.pill,
    backgroundColor: colors.surface.secondary,
  },
}));
