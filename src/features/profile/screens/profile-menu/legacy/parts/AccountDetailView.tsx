/*
 * Draws the account card from plain strings: a row with the type chip, the group, the number and
 * the currency flag, and below it the account's name. The texts share one set of props that holds
 * them to a single line and ignores the system's font scaling.
 */
import { View } from 'react-native';
import { CurrencyFlagView } from '#/features/accounts/components/CurrencyFlagView';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { profileDrawerMenuTestIds } from '../profileDrawerMenuTestIds';

type AccountDetailViewProps = {
  /**
   * When empty, the whole name line is left out.
   */
  accountName: string;
  accountNumber: string;
  accountType: string;
  currency: string;
  /**
   * When empty, the group is left out and the number moves up next to the chip.
   */
  accountGroup: string;
  testIds: (typeof profileDrawerMenuTestIds)['accountDetailView'];
};

/**
 * Spread first at each use, so a prop written after it wins: the chip's text ends up as Label/XS
 * and the name as Label/MD, while group and number keep Label/SM.
 */
const ONE_LINE = { preset: 'Label/SM', allowFontScaling: false, numberOfLines: 1 } as const;

/** The card of the account in use. */
export const AccountDetailView = ({
  accountName,
  accountNumber,
  accountType,
  currency,
  accountGroup,
  testIds,
}: AccountDetailViewProps) => {
  const styles = useStyles();
  // The double negation yields false for an empty text. A bare empty string would itself become a
  // child of the View, and React Native wants strings inside a Text.
  return (
    <View testID={testIds.container} style={styles.card}>
      <View style={styles.row}>
        <ChipView
          testID={testIds.accountType}
          preset="outlined"
          disabled={false}
          style={styles.chip}
          labelContent={
            <TextView {...ONE_LINE} preset="Label/XS" weight="semiBold">
              {accountType}
            </TextView>
          }
        />
        {!!accountGroup && (
          <TextView {...ONE_LINE} testID={testIds.accountGroup} color="secondary" style={styles.group}>
            {accountGroup}
          </TextView>
        )}
        <TextView {...ONE_LINE} testID={testIds.accountNumber} style={styles.number}>
          {accountNumber}
        </TextView>
        <CurrencyFlagView currency={currency} size={24} />
      </View>
      {!!accountName && (
        <TextView {...ONE_LINE} testID={testIds.accountName} preset="Label/MD">
          {accountName}
        </TextView>
      )}
    </View>
  );
};

/**
 * The group may shrink and is then cut short, while the number takes the spare width and does not
 * shrink. In a narrow row a long group name gives way to the account number.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  card: {
    gap: spacing[8],
    marginVertical: spacing[8],
    padding: spacing[12],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  chip: { alignSelf: 'center', backgroundColor: colors.surface.primary },
  group: { flexShrink: 1 },
  number: { flexGrow: 1, flexShrink: 0 },
}));
