/*
 * Draws the preferences group of the newer settings: switches for one-tap trading, private mode
 * and dark mode, and a row that leads to the language choice. The view model supplies the values
 * and takes the changes, and the texts come from the locale store. The private and dark mode rows
 * are unconditional, while the one-tap and language rows depend on flags of the view model.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import { MenuActionToggleRowView } from '../../../components/MenuActionToggleRowView';
import type { ProfileMenuSettingsViewModel } from '../../../view-models/ProfileMenuSettingsViewModel';
import { profileMenuSettingsScreenTestIds } from '../profileMenuSettingsScreenTestIds';

const ids = profileMenuSettingsScreenTestIds.preferences.actions;

/**
 * An observer, so a change in the view model's observable state redraws the rows. The language
 * name stands in a tag beside the label, and the accessibility label joins the two, for example
 * "Language, English", so that a screen reader speaks the present choice as well. The tag's test
 * id is the row's id with ".value" added, so renaming the row's id renames both.
 */
export const PreferencesSectionView = observer(({ vm }: { vm: ProfileMenuSettingsViewModel }) => {
  const styles = useStyles();
  const { rows, sections } = useStores().localeStore.strings.profileMenuSettingsScreen;
  return (
    <MenuActionGroupView title={sections.preferences}>
      {vm.shouldShowOneTapTradingRow && (
        <MenuActionToggleRowView
          testID={ids.oneTapTrading}
          size="xl"
          label={rows.oneTapTrading}
          subLabel={rows.oneTapTradingDescription}
          switchValue={vm.isOneTapTradingEnabled}
          onSwitchValueChange={vm.onOneTapTradingSwitch}
        />
      )}
      <MenuActionToggleRowView
        testID={ids.privateMode}
        size="xl"
        label={rows.privateMode}
        subLabel={rows.privateModeDescription}
        switchValue={vm.isPrivateModeEnabled}
        onSwitchValueChange={vm.onPrivateModeSwitch}
      />
      <MenuActionToggleRowView
        testID={ids.darkMode}
        size="xl"
        label={rows.darkMode}
        switchValue={vm.isDarkModeEnabled}
        onSwitchValueChange={vm.onDarkModeSwitch}
      />
      {vm.shouldShowLanguageRow && (
        <MenuActionRowView
          testID={ids.language}
          label={rows.language}
          accessibilityLabel={`${rows.language}, ${vm.selectedLanguageName}`}
          onPress={vm.onLanguagePress}
          style={styles.row}
          labelTag={
            <TextView testID={`${ids.language}.value`} preset="Label/SM" color="secondary">
              {vm.selectedLanguageName}
            </TextView>
          }
        />
      )}
    </MenuActionGroupView>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  // As high as the rows with a switch.
  row: { paddingVertical: spacing[16] },
}));
