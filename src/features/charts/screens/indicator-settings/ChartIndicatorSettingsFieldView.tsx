/*
 * Draws one row of an indicator's settings as a checkbox, a dropdown or a text field, depending on
 * the row's kind. The view keeps no state: values, errors and the disabled flag come with the row,
 * and edits go back through the two callbacks. A setting is identified by its `settingKey` and
 * `name` together.
 */
import { View } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { CheckboxView } from '#/ui-kit/components/checkboxes/CheckboxView';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartIndicatorSettingsColorSwatchView } from '../../components/indicators/settings/ChartIndicatorSettingsColorSwatchView';
import type { ChartIndicatorSettingsFieldRow } from '../../logic/indicators/indicatorSettingsRows';
import type { ChartIndicatorSettingsViewModel } from '../../view-models/ChartIndicatorSettingsViewModel';

type Props = { row: ChartIndicatorSettingsFieldRow } & Pick<
  ChartIndicatorSettingsViewModel,
  'onCustomSettingsChange' | 'onSelectPress'
>;

export const ChartIndicatorSettingsFieldView = ({ row, onCustomSettingsChange, onSelectPress }: Props) => {
  const styles = useStyles();
  const { settingKey, name, label, testId, isDisabled, color } = row;
  // Returning here leaves only selects and text fields for the code below. It also means that a
  // checkbox row never shows a swatch, even if it has a colour.
  if (row.kind === 'checkbox') {
    // The toggle reports which setting was pressed but not its new state, so the handler has to
    // work that out. The label is a separate text, which is why the checkbox repeats it for screen
    // readers.
    return (
      <View testID={`${testId}.checkboxView`} style={styles.checkboxRow}>
        <TextView testID={`${testId}.label`} preset="Label/SM" style={styles.fill}>
          {label}
        </TextView>
        <CheckboxView
          testID={testId}
          accessibilityLabel={label}
          checked={row.checked}
          disabled={isDisabled}
          sizeCheckbox={20}
          sizeIcon={14}
          onToggle={() => onCustomSettingsChange(settingKey, name)}
        />
      </View>
    );
  }
  // A select hands over its whole row and changes nothing itself, while a text field reports each
  // edit as raw text. The swatch is added beside either of them when the row has a colour.
  return (
    <View style={styles.row}>
      {row.kind === 'select' ? (
        <DropdownInputView
          testID={testId}
          label={label}
          value={row.displayValue}
          disabled={isDisabled}
          style={styles.fill}
          onPress={() => onSelectPress(row)}
        />
      ) : (
        <TextInputView
          testID={testId}
          label={label}
          value={row.value}
          keyboardType={row.keyboardType}
          autoCorrect={false}
          errorText={row.errorText}
          hasError={Boolean(row.errorText)}
          isDisabled={isDisabled}
          containerStyle={styles.fill}
          onChangeText={(text) => onCustomSettingsChange(settingKey, name, text)}
        />
      )}
      {color && <ChartIndicatorSettingsColorSwatchView color={color} testId={testId} style={styles.swatch} />}
    </View>
  );
};

/**
 * `flex-start` keeps the swatch in place when an error makes the field taller. Its top margin
 * skips the label, which grows with the font scale: a line height of 16 at scale 1.5, plus a gap
 * of 12, gives 36.
 */
const useStyles = makeStyles(({ theme: { spacing, typeface } }) => ({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing[12] },
  // The box stands under the middle of the swatches.
  checkboxRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    minHeight: 40,
    paddingEnd: 10,
  },
  // Level with the field, whether or not an error stands under it.
  swatch: { marginTop: typeface.label.sm.lineHeight * getFontScale() + spacing[12] },
}));
