/*
 * Shows a badge for live or demo, the account group and the account number in one row, or three
 * skeleton blocks while the number is missing. The labels come from the shared account label logic
 * and the current strings. The styles decide how the row copes with little room: it wraps by
 * default, or stays on one line at the expense of the group.
 */
import { type StyleProp, type TextStyle, View } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { getAccountGroupLabel, getAccountTypeLabel } from '../logic/accountLabels';
import { accountCardTestIds } from './accountCardTestIds';
import { getCardColors } from './getCardColors';

type AccountDetailOverviewProps = {
  isActive: boolean;
  isDemo?: boolean;
  accountGroupCode?: string;
  /** Absent until the details have arrived. */
  accountNumber: string | undefined;
  platformLabel?: string;
  /** Where room is short, the group is cut instead. */
  isOneLine?: boolean;
  groupTextStyle?: StyleProp<TextStyle>;
};

const { labels: ids, views } = accountCardTestIds;
/**
 * Spread into all three texts. The multiplier of 1 stops the system font size from enlarging them,
 * which the badge with its fixed height of 24 could not contain.
 */
const LINE = { numberOfLines: 1, maxFontSizeMultiplier: 1 };

/** Live or demo, the kind of trading, and the account's number. */
export const AccountDetailOverview = ({
  isActive,
  isDemo,
  accountGroupCode,
  accountNumber,
  platformLabel,
  isOneLine = false,
  groupTextStyle,
}: AccountDetailOverviewProps) => {
  const { styles } = useTheme(stylesCreator, { isActive, isDemo, isOneLine });
  const labels = useStrings().portfolioScreen.overview.account.types;
  // An empty number counts as missing too. The whole row waits for it, even if the type and group
  // are already known.
  if (!accountNumber) {
    return (
      <View testID="tradingScreen.accountSummaryBar.skeleton.detailOverview" style={styles.row}>
        <SkeletonView width={50} height={24} style={styles.placeholder} />
        <SkeletonView width={26} height={16} style={styles.placeholder} />
        <SkeletonView width={62} height={16} style={styles.placeholder} />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <View testID={views.typeBadge} style={styles.badge}>
        <TextView {...LINE} testID={ids.accountType} preset="Label/XS" style={styles.badgeText}>
          {getAccountTypeLabel({ isDemo, labels })}
        </TextView>
      </View>
      <TextView {...LINE} testID={ids.group} preset="Label/SM" style={[styles.group, groupTextStyle]}>
        {getAccountGroupLabel({ groupCode: accountGroupCode, platformLabel, labels })}
      </TextView>
      <TextView {...LINE} testID={ids.number} preset="Body/SM" style={styles.number}>
        {accountNumber}
      </TextView>
    </View>
  );
};

/**
 * An undefined `isDemo` is styled like a live account, with the green badge.
 */
const stylesCreator = (
  theme: LegacyTheme,
  { isActive, isDemo, isOneLine }: Pick<AccountDetailOverviewProps, 'isActive' | 'isDemo' | 'isOneLine'>,
) => {
  const { strong, subdued, tonal } = getCardColors(theme, isActive);
  // An active card takes its accents from the dark palette even in the light theme, whereas an
  // inactive one follows the theme.
  const { surface, text } = (isActive ? theme.darkColors : theme.colors).product;
  // On one line the number has a shrink factor of 0 and the group one of 1, so a long group gives
  // way and the number stays whole. When wrapping is allowed, both may shrink, which keeps a very
  // long number inside the row.
  return {
    // A long group pushes the number to the next line: by it the user tells the accounts apart.
    row: {
      flexShrink: 1,
      flexDirection: 'row',
      flexWrap: isOneLine ? 'nowrap' : 'wrap',
      alignItems: 'center',
      columnGap: 8,
      rowGap: 4,
    },
    badge: {
      height: 24,
      justifyContent: 'center',
      paddingHorizontal: 8,
      borderRadius: theme.radius.xs,
      backgroundColor: isDemo ? tonal : surface.accent.green.subtler,
    },
    badgeText: { color: isDemo ? strong : text.accent.green.boldest },
    group: { flexShrink: 1, color: strong },
    number: { flexShrink: isOneLine ? 0 : 1, color: subdued },
    placeholder: { borderRadius: theme.radius.xs, backgroundColor: tonal },
  } as const;
};
