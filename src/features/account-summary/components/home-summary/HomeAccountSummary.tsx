/*
 * Lays out four figures of the account in two rows inside one pressable card, with a note below
 * them when they are stale. The items report when a figure wraps, and the card answers by stacking
 * all of them at once. It remembers this as the key of the layout in which it happened, so a
 * change of that key undoes it. Until the figures are loaded a loading view stands in its place.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { useHomeAccountSummary } from '../../hooks/useHomeAccountSummary';
import { StaleMetricsComponent } from '../StaleMetricsComponent';
import { HomeAccountItem } from './HomeAccountItem';
import { HomeAccountSummaryLoadingView } from './HomeAccountSummaryLoadingView';
import { homeAccountSummaryTestIds as testIds } from './homeAccountSummaryTestIds';
import { useHomeAccountSummaryStyles } from './useHomeAccountSummaryStyles';

type HomeAccountSummaryProps = {
  /** Without it a press opens the portfolio. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** Without it private mode decides. */
  isMasking?: boolean | null;
};

/**
 * The order here is the order on screen. The constant assertion keeps the names as literals, which
 * the items need, and the first name of each pair serves as the row's key.
 */
const ROWS = [
  ['balance', 'freeMargin'],
  ['pl', 'equity'],
] as const;

/**
 * Four figures of the account, each beside its label. Once one has no room there, all go below their labels. They
 * stay there while they tick, until the account, the language or the masking changes.
 */
export const HomeAccountSummary = observer(
  ({ onPress, containerStyle, ...props }: HomeAccountSummaryProps) => {
    const styles = useHomeAccountSummaryStyles();
    const { activeTradingAccountStore, localeStore, portfolioSettingsStore } = useStores();
    const { getFigure, isLoading, navigateToOverview } = useHomeAccountSummary();
    // Both null and undefined fall through to private mode, while an explicit false shows the
    // figures even when that mode is on.
    const isMasking = props.isMasking ?? portfolioSettingsStore.isMasked;

    // Holds what can change the width of the texts apart from the figures themselves, for example
    // 7-en-false for account 7, in English, unmasked.
    const layoutKey = [activeTradingAccountStore.activeAccountId, localeStore.locale, isMasking].join('-');
    const [stackedKey, setStackedKey] = useState<string>();
    // Setting state during the render makes React start this component again before it draws the
    // children. The check for undefined ends the loop. Without the reset, switching masking on and
    // off would bring the old key back and stack the card again.
    if (stackedKey !== undefined && stackedKey !== layoutKey) setStackedKey(undefined);
    // Changes only with the key. Several items may report in one layout, and each then stores the
    // same key, which changes nothing after the first.
    const onOverflow = useCallback(() => setStackedKey(layoutKey), [layoutKey]);

    // Kept below the hooks, whose number must be the same in each render.
    if (isLoading) return <HomeAccountSummaryLoadingView testID={testIds.loading} />;
    return (
      <Pressable
        testID={testIds.container}
        accessibilityRole="button"
        onPress={() => (onPress ?? navigateToOverview)()}
        style={[styles.card, containerStyle]}
      >
        {ROWS.map((items) => (
          <View key={items[0]} style={styles.row}>
            {items.map((item) => (
              <HomeAccountItem
                key={item}
                item={item}
                getFigure={getFigure}
                isPortfolioMasking={isMasking}
                isStacked={stackedKey === layoutKey}
                onOverflow={onOverflow}
              />
            ))}
          </View>
        ))}
        <StaleMetricsComponent />
      </Pressable>
    );
  },
);
