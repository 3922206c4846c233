/*
 * Lays out the glossary modal: a header with a close button, a tab bar when there is more than one
 * tab, and the page of the selected tab. It holds no state, so the page changes only once the
 * owner passes a new index.
 */
import { View } from 'react-native';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TabBarView } from '../../components/TabBarView';
import type { TooltipContent } from '../../logic/getTooltipContent';
import type { TooltipRoute } from '../../logic/TooltipRoute';
import { TooltipsTabScreen } from './TooltipsTabScreen';
import { tooltipsTestIds } from './tooltipsTestIds';

type TooltipsViewProps = {
  tabs: readonly { type: TooltipRoute; params: TooltipContent }[];
  selectedIndex: number;
  onSelect: (index: number) => void;
  onClose: () => void;
};

export const TooltipsView = ({ tabs, selectedIndex, onSelect, onClose }: TooltipsViewProps) => {
  const styles = useStyles();
  // Undefined when tabs is empty or the index is out of range, and then no page is drawn. The page
  // is keyed by its type, so a change of tab mounts a new one that starts at the top.
  const selected = tabs[selectedIndex];
  return (
    <View testID={tooltipsTestIds.tooltipsModal.name} style={styles.screen}>
      <SubHeader
        testID={tooltipsTestIds.tooltipsTabNavigation.subHeader}
        backButtonType="close"
        onBackButtonPress={onClose}
      />
      {tabs.length > 1 && (
        <TabBarView
          data={tabs.map(({ params }) => ({ name: params.title }))}
          selectedIndex={selectedIndex}
          onPress={onSelect}
        />
      )}
      {selected && <TooltipsTabScreen key={selected.type} {...selected} />}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
}));
