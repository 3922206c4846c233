import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { getTimeZoneInfo } from '#/features/instruments/logic/getTimeZoneInfo';
import type {
  InfoRow,
  InfoTabScreenViewModel,
} from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { CommissionInfoTooltipComponent } from './CommissionInfoTooltipComponent';
import { InfoCardView } from './InfoCardView';
import { infoTabTestIds as testIds } from './infoTabTestIds';
import { MarginRateRowView } from './MarginRateRowView';
import { MarginTiersView } from './MarginTiersView';
import { TitleValueView } from './TitleValueView';

const toProps = ({ label, value }: InfoRow) => ({ title: label, value, style: styles.row });

/** The terms on which the account in use trades an instrument. */
export const TradingConditionsView = observer(({ viewModel }: { viewModel: InfoTabScreenViewModel }) => {
  const { symbolList } = useStrings();
  const { symbolDescription, commissionInfo, showCommissionsTooltip, sessions } = viewModel;
  const { isMarginRateExpandable, isMarginRateExpanded } = viewModel;
  return (
    <InfoCardView style={styles.card}>
      {!!symbolDescription && (
        <TitleValueView
          testID={testIds.description}
          title={symbolList.symbol}
          value={symbolDescription}
          style={styles.row}
          titleContainerStyle={styles.naturalWidth}
        />
      )}
      <TitleValueView testID={testIds.contractSize} {...toProps(viewModel.contractSizeRow)} />
      <TitleValueView testID={testIds.tradeSize} {...toProps(viewModel.tradeSizeRow)} />
      <TitleValueView
        testID={testIds.marginRate}
        {...toProps(viewModel.marginRateRow)}
        EndView={
          isMarginRateExpandable && (
            <MarginRateRowView
              isExpanded={isMarginRateExpanded}
              onPress={viewModel.onPressMarginRateToggle}
            />
          )
        }
      >
        <MarginTiersView
          tierData={viewModel.marginTierData}
          isExpanded={isMarginRateExpandable && isMarginRateExpanded}
        />
      </TitleValueView>
      <TitleValueView testID={testIds.minimumChange} {...toProps(viewModel.minimumChangeRow)} />
      {commissionInfo && (
        <TitleValueView
          testID={testIds.commission}
          {...toProps(commissionInfo)}
          subtitle={commissionInfo.subTitle}
          {...(showCommissionsTooltip && {
            value: undefined,
            EndView: <CommissionInfoTooltipComponent info={commissionInfo} />,
          })}
        />
      )}
      {!!sessions && (
        <TitleValueView
          testID={testIds.tradingTimes}
          title={viewModel.strings.labels.tradingTimes}
          style={styles.row}
          titleContainerStyle={styles.besideFirstLine}
          EndView={
            <View style={styles.times}>
              <TextView preset="Body/SM" color="secondary" align="right">
                {getTimeZoneInfo()}
              </TextView>
              <TextView testID={`${testIds.tradingTimes}.value`} preset="Label/SM" align="right">
                {sessions}
              </TextView>
            </View>
          }
        />
      )}
    </InfoCardView>
  );
});

const styles = StyleSheet.create({
  card: { paddingTop: spacing[24] },
  // Neighbours share the room between them, and the first row has that of the card.
  row: { paddingTop: 0 },
  naturalWidth: { flexShrink: 0 },
  besideFirstLine: { alignSelf: 'flex-start', flexShrink: 0, maxWidth: '40%' },
  times: { flexShrink: 1, gap: spacing[4] },
});
