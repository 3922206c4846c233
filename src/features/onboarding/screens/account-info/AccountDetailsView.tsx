/*
 * Lists the details of a trading account as rows with a label on one side and a value on the
 * other, optionally with a small mark before the value. The account comes from the parent, as does
 * the platform's name, which the parent also uses in its own text. Labels are read from the locale
 * store inside an observer, so they follow a change of language.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CurrencyFlagView } from '#/features/accounts/components/CurrencyFlagView';
import { PlatformTypes, type TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { tradingAccountInfoTestIds as testIds } from './tradingAccountInfoTestIds';

type AccountInfoRowViewProps = { label: string; value: string | undefined; mark?: ReactNode; testID: string };

/**
 * Stands in for a value that is undefined or empty, so that a row never ends in a blank.
 */
const NOTHING = '--';

const AccountInfoRowView = ({ label, value, mark, testID }: AccountInfoRowViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.row}>
      <TextView preset="Label/MD" color="secondary" style={styles.label}>
        {label}
      </TextView>
      <View style={styles.value}>
        {mark}
        <TextView preset="Label/MD" align="right" style={styles.text}>
          {value || NOTHING}
        </TextView>
      </View>
    </View>
  );
};

type AccountDetailsViewProps = { account: TradingAccount; platform: string };

export const AccountDetailsView = observer(function AccountDetailsView({
  account: { currency, login, nickname, platformType, serverName },
  platform,
}: AccountDetailsViewProps) {
  const styles = useStyles();
  const { fields } = useStores().localeStore.strings.sca.onboarding.tradingAccountInfo.verified;
  // Decided by the account's type and not by the platform's name, which is only text for display
  // and may be a fallback.
  const isOwnPlatform = platformType === PlatformTypes.Zelvarin;
  return (
    <View style={styles.rows}>
      <AccountInfoRowView testID={testIds.login} label={fields.login} value={login} />
      <AccountInfoRowView
        testID={testIds.platform}
        label={fields.platform}
        value={platform}
        mark={isOwnPlatform && <IconView icon="Zelvarin" size={16} />}
      />
      <AccountInfoRowView testID={testIds.server} label={fields.server} value={serverName} />
      <AccountInfoRowView
        testID={testIds.currency}
        label={fields.currency}
        value={currency}
        mark={currency && <CurrencyFlagView currency={currency} size={20} />}
      />
      <AccountInfoRowView testID={testIds.nickname} label={fields.nickname} value={nickname} />
    </View>
  );
});

/**
 * The label takes the spare width, while the value and its text may shrink. A long server name
 * therefore wraps inside the row and does not run past its edge.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  rows: { gap: spacing[16] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  label: { flex: 1 },
  value: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: spacing[8] },
  text: { flexShrink: 1 },
}));
