/*
 * Draws one row of the list: a placeholder while `isLoading` says so, otherwise the card of an
 * account that is not active, with a button to switch to it.
 */
import { observer } from 'mobx-react-lite';
import { AccountCard } from '../../../components/AccountCard';
import type { AccountCardData } from '../../../logic/AccountCardData';
import { CardPlaceholderView } from './CardPlaceholderView';

type ItemProps = {
  item: AccountCardData;
  /** A function, so that the row follows it without the list. */
  isLoading: () => boolean;
  buttonText: string;
  /**
   * Gets the account as its argument, so one handler can serve all rows.
   */
  onButtonPress: (account: AccountCardData) => void;
};

export const TradingAccountItemComponent = observer(
  ({ item, isLoading, buttonText, onButtonPress }: ItemProps) =>
    isLoading() ? (
      <CardPlaceholderView testId="loader" />
    ) : (
      <AccountCard
        isActive={false}
        accountData={item}
        testId={item.accountId}
        buttonText={buttonText}
        onActivateClick={onButtonPress}
      />
    ),
);
