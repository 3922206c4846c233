import { StyleSheet, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';

const { NoPortfolio } = illustrationRegistry;
const testIds = portfolioWidgetTestIds.empty;

/** An account without any trades, and the way to the markets. */
export const PortfolioWidgetEmptyView = ({ onExplorePress }: { onExplorePress: () => void }) => {
  const { empty } = useStrings().homeScreen.portfolioWidget;
  return (
    <View testID={testIds.container} style={styles.row}>
      <NoPortfolio width={64} height={64} />
      <View style={styles.column}>
        <TextView testID={testIds.message} preset="Body/SM">
          {empty.message}
        </TextView>
        <Pressable
          testID={testIds.exploreButton}
          accessibilityRole="link"
          hitSlop={spacing[8]}
          onPress={onExplorePress}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <TextView preset="Label/XS" color="primary">
            {empty.explore}
          </TextView>
        </Pressable>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  column: { flex: 1, alignItems: 'flex-start', gap: spacing[4] },
  link: { paddingVertical: spacing[4] },
  pressed: { opacity: 0.7 },
});
