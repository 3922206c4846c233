/*
 * Draws one editable row of the older form by its kind: a checkbox beside its label, a select that
 * looks like an input and opens a list, or a text input. It keeps no value of its own. A toggle or
 * a keystroke goes out with the row's setting key and name, and the new value comes back through
 * the row.
 */
import { View } from 'react-native';
import { ArrowDownSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseInput } from '#/legacy-ui/components/inputs/BaseInput';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import { CheckboxView } from '#/ui-kit/components/checkboxes/CheckboxView';
import { getShownText, stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import { ChartIndicatorSettingsColorSwatchView } from '../../../components/indicators/settings/ChartIndicatorSettingsColorSwatchView';
import type { ChartIndicatorSettingsFieldRow } from '../../../logic/indicators/indicatorSettingsRows';
import type { ChartIndicatorSettingsViewModel } from '../../../view-models/ChartIndicatorSettingsViewModel';
import { IndicatorSettingLabel } from './IndicatorSettingLabel';

type Props = { row: ChartIndicatorSettingsFieldRow } & Pick<
  ChartIndicatorSettingsViewModel,
  'onCustomSettingsChange' | 'onSelectPress'
>;

export const IndicatorSettingField = ({ row, onCustomSettingsChange, onSelectPress }: Props) => {
  const styles = useStyles();
  const { settingKey, name, label, testId, isDisabled, color } = row;
  // The early return leaves the select and text kinds for the code below. A toggle passes no
  // value, so the receiver has to work out the new state from the present one.
  if (row.kind === 'checkbox') {
    return (
      <IndicatorSettingLabel label={label} testId={testId} rowTestId={`${testId}.checkboxView`}>
        <CheckboxView
          testID={`${testId}.checkbox`}
          accessibilityLabel={label}
          checked={row.checked}
          disabled={isDisabled}
          sizeCheckbox={20}
          sizeIcon={14}
          containerStyle={styles.checkbox}
          onToggle={() => onCustomSettingsChange(settingKey, name)}
        />
      </IndicatorSettingLabel>
    );
  }
  const openOptions = () => {
    // Narrows the row to a select one, which onSelectPress is given. The text input does not use
    // this handler.
    if (row.kind !== 'select') return;
    // The keyboard may still be up from a text field, and would take room from the list.
    dismissKeyboard();
    onSelectPress(row);
  };
  // Direction marks may be added to the shown text in a right-to-left layout. They are stripped
  // again on the way back, so they do not end up in the settings.
  return (
    <View style={styles.row}>
      <View style={styles.fill}>
        {row.kind === 'select' ? (
          <BaseInput
            testID={`${testId}.dropdownView`}
            fieldTitle={label}
            value={row.displayValue}
            isDisabled={isDisabled}
            caretHidden
            onInputPress={openOptions}
            RightIcon={ArrowDownSVG}
            showRightIcon={!isDisabled}
            onRightIconPress={openOptions}
          />
        ) : (
          <BaseInput
            testID={`${testId}.inputView`}
            fieldTitle={label}
            value={getShownText({ value: row.value, isMultiline: false, isMarked: isRTL })}
            keyboardType={row.keyboardType}
            autoCorrect={false}
            errorText={row.errorText}
            isDisabled={isDisabled}
            style={styles.field}
            onChangeText={(text) => onCustomSettingsChange(settingKey, name, stripBidiControls(text))}
          />
        )}
      </View>
      {color && <ChartIndicatorSettingsColorSwatchView color={color} testId={testId} style={styles.swatch} />}
    </View>
  );
};

/**
 * The swatch is pushed down by the title's line height, which grows with the font scale, plus a
 * fixed 13. A line height of 20 gives 33 at scale 1 and 43 at scale 1.5.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { typeface } }) =>
    ({
      // The box stands under the middle of the swatches.
      checkbox: { paddingEnd: 10 },
      row: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
      fill: { flex: 1 },
      // As high as the fields that open a list.
      field: { height: 48, paddingEnd: 8, writingDirection: isRTL ? 'ltr' : 'auto' },
      // Level with the field, whether or not an error stands under it.
      swatch: { marginTop: typeface.label.m.lineHeight * getFontScale() + 13 },
    }) as const,
);
