/*
 * Lays out four buttons in a row that may wrap, and hands each press to the view model of the
 * portfolio's actions together with the place it came from. It decides nothing by itself: the
 * titles are those of the profile menu, and the view model does the rest. The wrap works together
 * with the least width of the cells: once each asks for 40%, the four stand two by two.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useStores } from '#/root/useStores';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { MoneyActionView } from './MoneyActionView';

const testIds = homeScreenTestIds.moneyActions;
const LOCATION = 'Home';

/** The ways in which money comes and goes, and where it went. */
export const MoneyActionsComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  // The actions are called inside arrow functions, so the press event does not end up as their
  // first argument. A deposit takes the place second, and its first argument is left undefined.
  const { localeStore, portfolioActionButtonViewModel: actions } = useStores();
  const { deposit, history, transfer, withdraw } =
    localeStore.strings.profileDrawerMenu.authenticated.complete.buttons;
  return (
    <BannerWidgetWrapperView testID={testIds.container} style={style} containerStyle={styles.row}>
      <MoneyActionView
        iconName="CreditCardDown"
        title={deposit}
        testID={testIds.deposit}
        onPress={() => actions.onDepositPress(undefined, LOCATION)}
      />
      <MoneyActionView
        iconName="CreditCardUp"
        title={withdraw}
        testID={testIds.withdraw}
        onPress={() => actions.onWithdrawPress(LOCATION)}
      />
      <MoneyActionView
        iconName="Transfer"
        title={transfer}
        testID={testIds.transfer}
        onPress={() => actions.onTransferPress(LOCATION)}
      />
      <MoneyActionView
        iconName="History"
        title={history}
        testID={testIds.history}
        onPress={() => actions.onHistoryPress(LOCATION)}
      />
    </BannerWidgetWrapperView>
  );
});

/**
 * The rowGap replaces the gap between lines, so it shows only once the cells wrap. Aligning to the
 * start keeps the pictures level when one name takes two lines and its neighbour one.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    gap: spacing[4],
    rowGap: spacing[16],
    // The names need the room, and nothing of the buttons shows at the ends.
    paddingHorizontal: spacing[8],
  },
});
