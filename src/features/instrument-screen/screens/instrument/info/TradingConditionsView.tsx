/*
 * Gathers the terms of trading in one card. The view model supplies the rows and their values, and
 * this code decides which of them appear and what stands beside or under each. The margin rate is
 * the one row that opens: its button reports to the view model, whose flag comes back to turn the
 * arrow and to show the tiers below.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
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

/**
 * Carries over only label and value, so anything else on a row, such as the commission's subtitle,
 * has to be passed separately.
 */
const toProps = ({ label, value }: InfoRow) => ({ title: label, value });

/** The terms on which the account in use trades an instrument. */
export const TradingConditionsView = observer(({ viewModel }: { viewModel: InfoTabScreenViewModel }) => {
  const { symbolList } = useStrings();
  // Description, commission and sessions can each be missing, and then the whole row goes, title
  // included. The other rows are always drawn.
  const { symbolDescription, commissionInfo, showCommissionsTooltip, sessions } = viewModel;
  // The table needs both flags. If a rate stops being expandable while its expanded flag is still
  // set, button and table disappear together.
  const { isMarginRateExpandable, isMarginRateExpanded } = viewModel;
  // In the commission row the order of the props matters. toProps sets the value first, and when
  // the tooltip is wanted the later spread replaces it with undefined and puts the tooltip
  // component at the end. That component draws the value itself, so leaving the first one in place
  // would show it twice. The sessions go in as a child and not as the value, which gives them the
  // full width under the title and leaves the end of the line to the time zone.
  return (
    <InfoCardView>
      {!!symbolDescription && (
        <TitleValueView
          testID={testIds.description}
          title={symbolList.symbol}
          value={symbolDescription}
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
          EndView={
            <TextView preset="Body/SM" color="secondary">
              {getTimeZoneInfo()}
            </TextView>
          }
        >
          <TextView
            testID={`${testIds.tradingTimes}.value`}
            preset="Label/SM"
            align="right"
            style={styles.sessions}
          >
            {sessions}
          </TextView>
        </TitleValueView>
      )}
    </InfoCardView>
  );
});

/**
 * The description's title keeps its natural width, so a long description wraps and the title does
 * not.
 */
const styles = StyleSheet.create({ naturalWidth: { flexShrink: 0 }, sessions: { marginTop: spacing[8] } });
