/*
 * Draws the save and cancel buttons under the indicator settings, with their texts, actions and
 * disabled state taken from the view model.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartIndicatorSettingsViewModel } from '../../view-models/ChartIndicatorSettingsViewModel';

type Props = { viewModel: ChartIndicatorSettingsViewModel };

/**
 * `observer` redraws the footer when `isSaveDisabled` changes. Without it the save button could
 * keep an outdated state.
 */
export const ChartIndicatorSettingsFooterView = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  // The captions also form the test ids, so changing a text changes the id that tests look for.
  const { save, cancel } = viewModel.settingsStrings.buttons;
  return (
    <View style={styles.footer}>
      <ButtonView
        testID={`${save}.button`}
        text={save}
        size="lg"
        isFullWidth
        disabled={viewModel.isSaveDisabled}
        onPress={viewModel.onSavePress}
      />
      <Pressable
        testID={`${cancel}.button`}
        accessibilityRole="button"
        onPress={viewModel.onBackPress}
        style={({ pressed }) => [styles.cancel, pressed && styles.pressed]}
      >
        <TextView preset="Label/MD">{cancel}</TextView>
      </Pressable>
    </View>
  );
});

/**
 * The cancel button is a bare `Pressable`, so its height and its dimming while pressed have to be
 * set here.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  footer: { gap: spacing[8], paddingTop: spacing[12], paddingHorizontal: spacing[16] },
  cancel: { alignItems: 'center', justifyContent: 'center', minHeight: spacing[48] },
  pressed: { opacity: 0.4 },
}));
