/*
 * Lays out the deposit screen: a header that is always there, and below it either the form or the
 * message of a failed load. The view model is made here from the stores and handed to the form;
 * the screen itself reads nothing from it but the load error.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { QuickDepositViewModel } from '../../view-models/QuickDepositViewModel';
import { QuickDepositFormView } from './parts/QuickDepositFormView';
import { QuickDepositHeaderView } from './parts/QuickDepositHeaderView';

/** Pays money into the account in use. */
export const QuickDepositScreen = observer(() => {
  const styles = useStyles();
  const stores = useStores();
  // Made above the choice between message and form, so what it holds does not go when the form
  // leaves the screen.
  const viewModel = useViewModel(() => new QuickDepositViewModel(stores), [stores]);
  // Read while rendering, which is what lets the observer follow it. Only undefined means that
  // nothing failed: an empty text would still bring up the alert.
  const { loadError } = viewModel;
  return (
    <View style={styles.screen}>
      <KeyboardAvoider>
        <QuickDepositHeaderView />
        {loadError !== undefined ? (
          <View accessibilityRole="alert" style={styles.failure}>
            <IllustratedMessageView illustration="ListRetrievingErrors" title={loadError} />
          </View>
        ) : (
          <QuickDepositFormView viewModel={viewModel} />
        )}
      </KeyboardAvoider>
    </View>
  );
});

/**
 * The failure box takes all the height that the header leaves, so its message stands in the middle
 * of that space.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  failure: { flex: 1, justifyContent: 'center', padding: spacing[32] },
}));
