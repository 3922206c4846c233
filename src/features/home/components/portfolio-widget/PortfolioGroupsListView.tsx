import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PortfolioWidgetEmptyTabContentView } from '#/features/portfolio/components/list-states/PortfolioWidgetEmptyTabContentView';
import type { ConsolidatedItem } from '#/features/portfolio/logic/PortfolioItem';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import type { PortfolioWidgetViewModel } from '../../view-models/PortfolioWidgetViewModel';
import { WidgetLinkView } from '../widget/WidgetLinkView';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';

export type GroupRowProps = { vm: PortfolioWidgetViewModel; group: ConsolidatedItem; isLastItem: boolean };

export type GroupsProps = {
  vm: PortfolioWidgetViewModel;
  groups: readonly ConsolidatedItem[];
  /** There are more than those, which only the portfolio shows. */
  hasMore: boolean;
};

type PortfolioGroupsListViewProps = GroupsProps & {
  Row: ComponentType<GroupRowProps>;
  emptyMessage: string;
};

/** What the lists of positions and of orders have in common: a row for each instrument, or none at all. */
export const PortfolioGroupsListView = ({
  vm,
  groups,
  hasMore,
  Row,
  emptyMessage,
}: PortfolioGroupsListViewProps) => {
  const { viewMore } = useStrings().homeScreen.portfolioWidget;
  if (groups.length === 0) {
    return (
      <View style={styles.empty}>
        <PortfolioWidgetEmptyTabContentView message={emptyMessage} onExplorePress={vm.onExplorePress} />
      </View>
    );
  }
  return (
    <>
      {groups.map((group, index) => (
        <Row key={group.symbol} vm={vm} group={group} isLastItem={!hasMore && index === groups.length - 1} />
      ))}
      {hasMore && (
        <WidgetLinkView
          testID={portfolioWidgetTestIds.viewMore}
          text={viewMore}
          onPress={vm.onViewMorePress}
          style={styles.link}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  // The portfolio's own screen has more room for it.
  empty: { marginVertical: -spacing[8] },
  link: { alignSelf: 'center' },
});
