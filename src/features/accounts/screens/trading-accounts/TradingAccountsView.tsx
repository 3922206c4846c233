/*
 * Draws the modal in which the user looks through trading accounts and switches to another. The
 * view holds no state: accounts, texts and handlers come from the view model, and presses go back
 * to it. From top to bottom there are a bar with close and add buttons, the list with its own
 * header and empty state, and a footer button for managing accounts. A press on a row's button
 * goes to `onSwitchPress`, and the confirmation drawn last follows the view model's own flags.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { FlatList, View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { PlusIconRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { accountCardTestIds } from '../../components/accountCardTestIds';
import type { AccountCardData } from '../../logic/AccountCardData';
import type { TradingAccountsViewModel } from '../../view-models/TradingAccountsViewModel';
import { SwitchConfirmationComponent } from './parts/SwitchConfirmationComponent';
import { TradingAccountItemComponent } from './parts/TradingAccountItemComponent';
import { TradingAccountListEmptyView } from './parts/TradingAccountListEmptyView';
import { TradingAccountListHeaderComponent } from './parts/TradingAccountListHeaderComponent';

const ids = accountCardTestIds.switchAccounts;
/**
 * Kept outside the component, like `FAILURE`, so that each render passes the same object.
 */
const PLUS = { strokeWidth: 1.5 };
const FAILURE = { paddingVertical: 48 };

/**
 * Keyed by account and not by position, so a row stays with its account when the list changes.
 */
const getKey = ({ accountId }: AccountCardData) => accountId;

/**
 * Three outcomes hang on `emptyList`: 'failed' offers a reload, another truthy value shows the
 * plain empty state, and a falsy one draws nothing. The list being empty is thus not enough for a
 * message to appear.
 */
const EmptyList = observer(({ viewModel }: { viewModel: TradingAccountsViewModel }) => {
  const { message, button } = useStrings().accountSummaryBar.hasError;
  if (viewModel.emptyList === 'failed') {
    return (
      <IllustratedMessageView
        illustration="ListRetrievingErrors"
        title={message}
        buttonTitle={button}
        onPress={viewModel.onReloadPress}
        style={FAILURE}
      />
    );
  }
  return (
    viewModel.emptyList && (
      <TradingAccountListEmptyView
        testID={`${ids.list}.emptyState`}
        title={viewModel.strings.tradingAccounts.emptyStateTitle}
      />
    )
  );
});

export const TradingAccountsView = observer(({ viewModel }: { viewModel: TradingAccountsViewModel }) => {
  const { styles } = useTheme(stylesCreator);
  const { addTradingAccountSheet } = useStrings();
  const { overview, tradingAccounts } = viewModel.strings;
  // The function changes with the view model alone, so a redraw of this screen does not hand the
  // list a new `renderItem`. The loading state is passed on as a function and read in the row.
  const renderItem = useCallback(
    ({ item }: { item: AccountCardData }) => (
      <TradingAccountItemComponent
        item={item}
        isLoading={() => viewModel.isLoadingBalance(item.accountId)}
        buttonText={viewModel.getSwitchButtonText(item.isTemporary)}
        onButtonPress={viewModel.onSwitchPress}
      />
    ),
    [viewModel],
  );
  // The list's header and empty state are observers that get the view model itself, so they follow
  // its changes on their own. The confirmation stands outside the list and stays mounted whatever
  // the list shows.
  return (
    <Screen testID={ids.modal} isModal style={styles.screen}>
      <SubHeader
        testID={`${ids.modal}.header`}
        backButtonType="close"
        onBackButtonPress={viewModel.onBackPress}
        title={tradingAccounts.headerTitle}
        rightIcon={PlusIconRoundedSVG}
        rightIconProps={PLUS}
        rightIconAccessibilityLabel={addTradingAccountSheet.title}
        onRightIconPress={viewModel.onCreateTradingAccountsPress}
      />
      <FlatList
        testID={ids.list}
        data={viewModel.accounts}
        keyExtractor={getKey}
        renderItem={renderItem}
        contentContainerStyle={styles.list}
        ListHeaderComponent={<TradingAccountListHeaderComponent viewModel={viewModel} />}
        ListEmptyComponent={<EmptyList viewModel={viewModel} />}
      />
      <View style={styles.footer}>
        <BaseButton
          testID={ids.manageButton}
          buttonType="Selected"
          buttonSize="Large"
          text={overview.account.switchAccounts.manageAccounts}
          textNumberOfLines={2}
          textStyles={styles.footerText}
          onPress={viewModel.onManageTradingAccountsPress}
        />
      </View>
      <SwitchConfirmationComponent viewModel={viewModel} />
    </Screen>
  );
});

/**
 * Defined once at module level, so `useTheme` gets the same function on each render.
 */
const stylesCreator = ({ colors }: LegacyTheme) =>
  ({
    screen: { backgroundColor: colors.surfaceBackground },
    list: { gap: 12, padding: 16 },
    footer: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16 },
    footerText: { textAlign: 'center' },
  }) as const;
