/*
 * Draws the older settings form: a header with back, title and reset, the rows between two fixed
 * dividers, and the save and cancel buttons. Edits and presses go straight to the view model, and
 * the form itself keeps just the measured width of the reset button. That width keeps the title
 * clear of the button, while the keyboard's height decides how the footer is laid out.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { ChartIndicatorSettingsColorSwatchView } from '../../../components/indicators/settings/ChartIndicatorSettingsColorSwatchView';
import { IndicatorSettingsAreaView } from '../../../components/indicators/settings/IndicatorSettingsAreaView';
import { indicatorSettingsTestIds } from '../../../components/indicators/settings/indicatorSettingsTestIds';
import type { ChartIndicatorSettingsFieldRow } from '../../../logic/indicators/indicatorSettingsRows';
import type { ChartIndicatorSettingsViewModel } from '../../../view-models/ChartIndicatorSettingsViewModel';
import { IndicatorSettingField } from './IndicatorSettingField';
import { IndicatorSettingLabel } from './IndicatorSettingLabel';

type Props = { viewModel: ChartIndicatorSettingsViewModel };

const ids = indicatorSettingsTestIds.settings;

/** Beside a wider button the title leaves the middle rather than taking two lines. */
const MOST_ROOM_BEFORE_TITLE = 88;

/**
 * Made once for the module. Made inside the component it would be a new component type on each
 * render, and React would mount the icon anew every time.
 */
const ResetIcon = createLegacyIcon('Retry');

export const ChartIndicatorSettings = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  // The test ids of save and cancel are built from these texts, so a change of wording changes the
  // ids too.
  const { buttons } = viewModel.settingsStrings;
  // Zero until the button is first laid out, so the title makes room one render later. The last
  // width stays when the button goes, but is used only while the button is shown.
  const [resetWidth, setResetWidth] = useState(0);
  const isTyping = useKeyboardHeight() > 0;
  // False counts as no style. While typing, both buttons get an equal share of the footer's row.
  const buttonStyles = isTyping && styles.half;
  const renderField = (row: ChartIndicatorSettingsFieldRow) => (
    <IndicatorSettingField
      key={row.id}
      row={row}
      onCustomSettingsChange={viewModel.onCustomSettingsChange}
      onSelectPress={viewModel.onSelectPress}
    />
  );
  // A reset area 70 wide keeps 70 free on both sides, and the title stays in the middle. One of
  // 120 keeps 120 at the end but 88 at the start, which gives the title 32 more room and moves its
  // middle 16 towards the start. Cancel and the back button share one handler.
  return (
    <>
      <SubHeader
        testID={ids.header}
        title={viewModel.title}
        // In some languages the button is so wide that the title would run into it.
        titleContainerStyle={
          viewModel.isDefaultSettingsUpdated && {
            start: Math.min(resetWidth, MOST_ROOM_BEFORE_TITLE),
            end: resetWidth,
          }
        }
        backButtonTestID={`${ids.header}.backButton`}
        onBackButtonPress={viewModel.onBackPress}
        rightItem={
          viewModel.isDefaultSettingsUpdated && (
            <View
              onLayout={({ nativeEvent }) => setResetWidth(nativeEvent.layout.width)}
              style={styles.reset}
            >
              <BaseButton
                testID={ids.reset}
                buttonType="Secondary"
                buttonSize="Small"
                text={buttons.reset}
                LeftIcon={ResetIcon}
                onPress={viewModel.onResetPress}
              />
            </View>
          )
        }
      />
      <IndicatorSettingsAreaView testID={ids.container} style={styles.rows}>
        {viewModel.inputRows.map(renderField)}
        <View style={styles.divider} />
        <View style={styles.outputs}>
          {viewModel.outputRows.map(({ id, label, testId, color }) => (
            <IndicatorSettingLabel key={id} label={label} testId={testId}>
              <ChartIndicatorSettingsColorSwatchView color={color} testId={testId} />
            </IndicatorSettingLabel>
          ))}
        </View>
        <View style={styles.divider} />
        {viewModel.parameterRows.map(renderField)}
      </IndicatorSettingsAreaView>
      <View style={[styles.footer, isTyping && styles.overKeyboard]}>
        <BaseButton
          testID={`${buttons.save}.button`}
          buttonSize="Large"
          text={buttons.save}
          disabled={viewModel.isSaveDisabled}
          buttonStyles={buttonStyles}
          onPress={viewModel.onSavePress}
        />
        <BaseButton
          testID={`${buttons.cancel}.button`}
          buttonType="Link"
          buttonSize="Large"
          text={buttons.cancel}
          buttonStyles={buttonStyles}
          onPress={viewModel.onBackPress}
        />
      </View>
    </>
  );
});

/**
 * The paddings of reset lie inside the measured view, so the width kept free for it includes them.
 * The style overKeyboard is applied after footer and replaces its vertical paddings, 16 and 20,
 * with 8 and 8, while the gap and the side paddings stay.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, stroke } }) =>
    ({
      reset: { paddingStart: 8, paddingEnd: 16 },
      rows: { gap: 24, paddingTop: 24, paddingHorizontal: 16, paddingBottom: 20 },
      outputs: { gap: 16 },
      divider: { height: stroke.xs, backgroundColor: colors.product.border.secondary },
      footer: { gap: 8, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 20 },
      // One below the other, they would leave a small phone no room for the field.
      overKeyboard: { flexDirection: 'row', paddingTop: 8, paddingBottom: 8 },
      half: { flex: 1 },
    }) as const,
);
