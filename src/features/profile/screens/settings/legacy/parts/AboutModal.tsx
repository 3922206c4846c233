/*
 * Shows a sheet with one row per version value, a translated label on one side and the value on
 * the other. The rows are put together once, when the module loads, and rendering just walks
 * through them. The name of a row is its React key and also the key of its label and of the
 * label's test id, so a new row needs an entry under the same name in both.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useStrings } from '#/localisation/useStrings';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { updateService } from '#/platform/lifecycle/updateService';
import { testIds } from '#/test-ids/testIds';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

const ids = testIds.tradingSettingsScreen.aboutModal;

const UPDATE_ROWS = [
  { name: 'runtimeVersion', value: updateService.runtimeVersion, valueId: 'app-runtime-version' },
  { name: 'channel', value: updateService.channel, valueId: 'app-update-channel' },
  { name: 'updateId', value: updateService.updateId, valueId: 'app-update-id' },
] as const;

/**
 * With updates enabled and a channel that is empty, the list has six rows: two about the update,
 * then the four about the app. With updates disabled it has those four. The const assertion keeps
 * the names literal, which lets ids[name] and texts[name] pass the type check.
 */
const ROWS = [
  // In browsers an update has nothing but its id.
  ...(updateService.isEnabled ? UPDATE_ROWS.filter(({ value }) => value) : []),
  { name: 'version', value: appVersionProvider.version, valueId: 'app-version' },
  { name: 'nativeVersion', value: appVersionProvider.nativeVersion, valueId: 'app-native-version' },
  { name: 'build', value: appVersionProvider.buildNumber, valueId: 'app-build-number' },
  { name: 'nativeBuild', value: appVersionProvider.nativeBuildNumber, valueId: 'app-native-build-number' },
] as const;

type AboutModalProps = { isShowing: boolean; closeModal: () => void };

/** Which version of the app this is, and which update of it runs. */
export const AboutModal = observer(({ isShowing, closeModal }: AboutModalProps) => {
  const styles = useStyles();
  const texts = useStrings().tradingSettingsScreen.aboutModal;
  return (
    <EitherSheet
      testID="tradingSettingsScreen.aboutModal"
      visible={isShowing}
      onClose={closeModal}
      headerTitle={texts.title}
      bottomInset={0}
      older={{ headerStyle: styles.olderHeader, hideCloseButton: false }}
    >
      <View style={styles.content}>
        {ROWS.map(({ name, value, valueId }) => (
          <View key={name} style={styles.row}>
            <TextView testID={ids[name]} preset="Body/SM" color="secondary" style={styles.label}>
              {texts[name]}
            </TextView>
            <TextView testID={valueId} preset="Label/SM" align="right" style={styles.value}>
              {value}
            </TextView>
          </View>
        ))}
      </View>
    </EitherSheet>
  );
});

/**
 * The label takes the spare width. The value may shrink, so a long one wraps within the row and
 * does not run past its edge.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  olderHeader: { marginBottom: spacing[24] },
  content: { gap: spacing[16] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  label: { flexGrow: 1 },
  value: { flexShrink: 1 },
}));
