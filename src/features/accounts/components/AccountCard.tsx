/*
 * Draws one account as a card: type, group and number with an optional button on top, then the
 * name, then the balance. `accountData` feeds the parts below, and a press hands that same object
 * back through `onActivateClick`. A `balance` function, if given, replaces the account's own
 * figure and is called while this card renders, so the observables it reads redraw this card and
 * not the list around it.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { AccountCardData } from '../logic/AccountCardData';
import { AccountBalance } from './AccountBalance';
import { AccountDetailOverview } from './AccountDetailOverview';
import { accountCardTestIds } from './accountCardTestIds';
import { getCardColors } from './getCardColors';

type AccountCardProps = {
  isActive: boolean;
  accountData: AccountCardData;
  testId?: string;
  buttonText?: string;
  /**
   * Without it an inactive card has no button either; an active card shows none in any case.
   */
  onActivateClick?: (account: AccountCardData) => void;
  /** In place of the account's own, in the terms of `AccountBalance`. Only this card follows what it reads. */
  balance?: () => number | null | undefined;
  containerStyle?: StyleProp<ViewStyle>;
};

/**
 * Used as a minimum, so content that needs more room can still make a card taller.
 */
export const ACCOUNT_CARD_HEIGHT = 166;

const { buttons, labels } = accountCardTestIds;

export const AccountCard = observer(
  ({
    isActive,
    accountData,
    testId = '',
    buttonText,
    onActivateClick,
    balance,
    containerStyle,
  }: AccountCardProps) => {
    const { styles, theme } = useTheme(stylesCreator, isActive);
    const { accountName, accountNumber, isTemporary } = accountData;
    const { common, product } = theme.colors;
    // The account's own balance turns undefined into null, which shows '--' and not a skeleton
    // that would never end. A result of the `balance` function goes through unchanged, so
    // undefined from it does mean a skeleton. The filter in the label drops a missing name or
    // number, which avoids a stray comma. A temporary account's button looks pending but can still
    // be pressed.
    return (
      // The buttons of all cards say the same. The group tells screen readers whose one it is.
      <View
        role="group"
        aria-label={[accountName, accountNumber].filter(Boolean).join(', ')}
        testID={`${testId}.accountCard`}
        style={[styles.card, containerStyle]}
      >
        <View style={styles.header}>
          <AccountDetailOverview
            isActive={isActive}
            isDemo={accountData.isDemo}
            accountGroupCode={accountData.groupCode}
            accountNumber={accountNumber}
            platformLabel={accountData.platformLabel}
          />
          {!isActive && onActivateClick && (
            <BaseButton
              testID={`${accountNumber}-${isTemporary ? buttons.pending : buttons.select}`}
              buttonSize="Small"
              text={buttonText}
              backgroundColor={isTemporary ? product.button.bg.pending : undefined}
              textColor={isTemporary ? common.black : undefined}
              onPress={() => onActivateClick(accountData)}
            />
          )}
        </View>
        <TextView testID={labels.accountName} preset="Heading/MD" numberOfLines={1} style={styles.name}>
          {accountName}
        </TextView>
        <AccountBalance
          isActive={isActive}
          balance={balance ? balance() : (accountData.balance ?? null)}
          currency={accountData.currency}
          testId={testId}
        />
      </View>
    );
  },
);

/**
 * The header keeps a height of at least 32, so a card without a button lines up with one that has
 * it.
 */
const stylesCreator = (theme: LegacyTheme, isActive: boolean) => {
  const { background, strong } = getCardColors(theme, isActive);
  const { border } = theme.colors.product;
  return {
    card: {
      minHeight: ACCOUNT_CARD_HEIGHT,
      justifyContent: 'space-between',
      gap: 8,
      padding: 16,
      borderRadius: theme.radius.md,
      borderWidth: theme.stroke.xs,
      // On the dark ground its colour alone would not set the active card apart.
      borderColor: isActive && theme.dark ? border.primary : border.secondary,
      backgroundColor: background,
    },
    header: {
      minHeight: 32,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
    },
    name: { color: strong },
  } as const;
};
