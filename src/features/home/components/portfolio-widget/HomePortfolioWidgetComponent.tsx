/*
 * Gives one view model to both the list and the sheet, so the two act on the same state. As an
 * observer it comes and goes with shouldHide.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { PortfolioWidgetSheetComponent } from './PortfolioWidgetSheetComponent';
import { PortfolioWidgetView } from './PortfolioWidgetView';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';
import { usePortfolioWidgetViewModel } from './usePortfolioWidgetViewModel';

/** The positions and orders of the account, and the shortest way to close them. */
export const HomePortfolioWidgetComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const vm = usePortfolioWidgetViewModel();
  // Hiding removes the sheet along with the list, even if it is open.
  if (vm.shouldHide) return null;
  return (
    <BannerWidgetWrapperView
      testID={portfolioWidgetTestIds.container}
      style={style}
      containerStyle={styles.content}
    >
      <PortfolioWidgetView vm={vm} />
      <PortfolioWidgetSheetComponent vm={vm} />
    </BannerWidgetWrapperView>
  );
});

/**
 * Contents with a negative margin, like the empty tab, may reach past their box uncut.
 */
const styles = StyleSheet.create({ content: { overflow: 'visible' } });
