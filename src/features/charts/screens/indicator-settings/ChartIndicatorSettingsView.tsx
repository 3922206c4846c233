/*
 * Lays out the settings form: a bar with back, title and reset, then the rows for inputs, outputs
 * and parameters, and the footer below them. Inputs and parameters share one field view, which
 * reports edits and select presses to the view model, while outputs just show their colour. The
 * form keeps no state: it reads the view model while rendering, and the observer draws it again
 * when what it read changes.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IndicatorSettingsAreaView } from '../../components/indicators/settings/IndicatorSettingsAreaView';
import { indicatorSettingsTestIds } from '../../components/indicators/settings/indicatorSettingsTestIds';
import type { ChartIndicatorSettingsFieldRow } from '../../logic/indicators/indicatorSettingsRows';
import type { ChartIndicatorSettingsViewModel } from '../../view-models/ChartIndicatorSettingsViewModel';
import { ChartIndicatorSettingsFieldView } from './ChartIndicatorSettingsFieldView';
import { ChartIndicatorSettingsFooterView } from './ChartIndicatorSettingsFooterView';
import { ChartIndicatorSettingsOutputRowView } from './ChartIndicatorSettingsOutputRowView';

type Props = { viewModel: ChartIndicatorSettingsViewModel };

const ids = indicatorSettingsTestIds.settings;

export const ChartIndicatorSettingsView = observer(({ viewModel }: Props) => {
  const styles = useStyles();
  // The handlers are called without the view model in front of them, so they have to stay bound to
  // it. The same holds for onBackPress and onResetPress below.
  const { title, onCustomSettingsChange, onSelectPress } = viewModel;
  // The id is the key, so a field keeps its focus when rows around it come or go. Ids must differ
  // within each list.
  const renderField = (row: ChartIndicatorSettingsFieldRow) => (
    <ChartIndicatorSettingsFieldView
      key={row.id}
      row={row}
      onCustomSettingsChange={onCustomSettingsChange}
      onSelectPress={onSelectPress}
    />
  );
  // The dividers follow flags of the view model, not the lengths of the lists here. The title's
  // test id ends in the title itself, so it differs between indicators.
  return (
    <>
      <AppBarView
        leftComponent={<BackButtonView testID={`${ids.header}.backButton`} onPress={viewModel.onBackPress} />}
        centralComponent={
          <TextView testID={`${ids.header}.title.${title}`} accessibilityRole="header" preset="Heading/MD">
            {title}
          </TextView>
        }
        rightComponent={
          viewModel.isDefaultSettingsUpdated ? (
            <ButtonView
              testID={ids.reset}
              variant="tonal"
              size="xs"
              text={viewModel.settingsStrings.buttons.reset}
              renderLeadingIcon={({ color, size }) => <IconView icon="Retry" tint={color} size={size} />}
              onPress={viewModel.onResetPress}
            />
          ) : undefined
        }
      />
      <View testID={ids.container} style={styles.fill}>
        <IndicatorSettingsAreaView style={styles.rows}>
          {viewModel.inputRows.map(renderField)}
          {viewModel.showInputsOutputsDivider && <View style={styles.divider} />}
          {viewModel.outputRows.map((row) => (
            <ChartIndicatorSettingsOutputRowView key={row.id} row={row} />
          ))}
          {viewModel.showParametersDivider && <View style={styles.divider} />}
          {viewModel.parameterRows.map(renderField)}
        </IndicatorSettingsAreaView>
        <ChartIndicatorSettingsFooterView viewModel={viewModel} />
      </View>
    </>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  fill: { flex: 1 },
  rows: { gap: spacing[16], padding: spacing[16] },
  divider: { height: stroke.xs, backgroundColor: colors.stroke.secondary },
}));
