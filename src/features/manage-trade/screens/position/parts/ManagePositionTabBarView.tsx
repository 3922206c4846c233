/*
 * Shows the tab bar of the position's screen and the content of the selected tab below it. The tab
 * type in the model's tab bar view model drives both: a press goes to onPressTab, and the new type
 * then marks the option and picks the content. Until the model has loaded, a loading view stands
 * in for all of it.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TabArea } from '../../../components/layout/ManageTradeLayout';
import { ManageTradeLoadingView } from '../../../components/layout/ManageTradeLoadingView';
import { ManageTradeTabsView } from '../../../components/layout/ManageTradeTabsView';
import type { AppManagePositionViewModel } from '../../../view-models/position/AppManagePositionViewModel';
import { managePositionTestIds } from '../managePositionTestIds';
import { ClosePositionTabComponent } from './ClosePositionTabComponent';
import { PositionInfoTabComponent } from './info/PositionInfoTabComponent';
import { PositionRiskTabComponent } from './PositionRiskTabComponent';

type Props = TabArea & { model: AppManagePositionViewModel };

/**
 * The rest of the props is the layout's tab area. Just the risk tab receives it, as the other two
 * take nothing but the model.
 */
const SelectedTab = observer(({ model, ...area }: Props) => {
  const { managePositionTabBarViewModel, positionRiskTabViewModel } = model;
  switch (managePositionTabBarViewModel.tabType) {
    case 'Manage risk':
      // The risk view model can be missing, in which case the tab's content stays empty.
      return (
        positionRiskTabViewModel && <PositionRiskTabComponent risk={positionRiskTabViewModel} {...area} />
      );
    case 'Info':
      return <PositionInfoTabComponent model={model} />;
    // Takes any type without a case of its own, so a new tab would show the closing content until
    // it gets a case here.
    default:
      return <ClosePositionTabComponent model={model} />;
  }
});

export const ManagePositionTabBarView = observer(({ model, ...area }: Props) => {
  const styles = useStyles();
  const { onPressTab, tabs, tabType } = model.managePositionTabBarViewModel;
  // Returns before SelectedTab is mounted, so no tab makes its view model while the model is
  // loading.
  if (model.isLoading) return <ManageTradeLoadingView />;
  return (
    <View>
      <ManageTradeTabsView
        testID={managePositionTestIds.tabs}
        options={tabs}
        value={tabType}
        onValueChange={onPressTab}
        scrollRef={area.scrollRef}
        style={styles.tabs}
      />
      <View style={styles.content}>
        <SelectedTab model={model} {...area} />
      </View>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  // Its labels stand where the texts below them begin.
  tabs: { marginTop: spacing[16], marginHorizontal: spacing[8] },
  content: { padding: spacing[16], paddingBottom: 0 },
}));
