/*
 * Draws the top row of the account summary: the account's type, group and name as one button, and
 * a switch that masks the amounts. Both parts get their data from useEquityCardViewModel and
 * report presses to it with HOME_CARD, which tells the view model where the press came from. While
 * the summary loads, a placeholder stands in for the switch, but the account can already be
 * pressed.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useEquityCardViewModel } from '#/features/account-summary/hooks/useEquityCardViewModel';
import { HOME_CARD } from '#/features/account-summary/view-models/EquityCardViewModel';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { MultiPartLabelChipView } from './MultiPartLabelChipView';

const testIds = homeScreenTestIds.accountSummary;
/**
 * Added on each side of both touch targets: something 24 wide, like the eye's placeholder, answers
 * over 24 + 2 × 10 = 44.
 */
const REACH = 10;

/**
 * An observer of its own, so that masking redraws the eye without the account's row having to read
 * isMasked. The icon shows the present state, not what a press would do: 'EyeOff' means the
 * amounts are hidden, and the switch then counts as checked.
 */
const EyeComponent = observer(() => {
  const card = useEquityCardViewModel();
  return (
    <Pressable
      testID={testIds.hideEquity}
      accessibilityRole="switch"
      accessibilityLabel={card.strings.profileMenuSettingsScreen.rows.privateMode}
      accessibilityState={{ checked: card.isMasked }}
      hitSlop={REACH}
      onPress={() => card.onEyePress(HOME_CARD)}
    >
      <IconView icon={card.isMasked ? 'EyeOff' : 'Eye'} strokeWidth={1.5} />
    </Pressable>
  );
});

/** Names the account in use and leads to the others, beside the eye that hides all amounts. */
export const AccountInfoView = observer(({ isLoading }: { isLoading: boolean }) => {
  const card = useEquityCardViewModel();
  const styles = useStyles();
  // The pressed style is given as a function because only the Pressable knows whether it is being
  // touched.
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        hitSlop={REACH}
        onPress={() => card.onAccountInfoPress(HOME_CARD)}
        style={({ pressed }) => [styles.account, pressed && styles.pressed]}
      >
        <MultiPartLabelChipView
          testID={testIds.label}
          preset="outlined"
          disabled={false}
          leftIcon="Zelvarin"
          rightIcon="ChevronRight"
          labels={[card.accountType, card.accountGroup]}
          style={styles.chip}
        />
        <TextView testID={testIds.accountName} preset="Label/XS" numberOfLines={1} style={styles.name}>
          {card.accountName}
        </TextView>
      </Pressable>
      {isLoading ? <SkeletonView width={24} height={24} style={styles.eye} /> : <EyeComponent />}
    </View>
  );
});

/**
 * The account's side may shrink, so the eye keeps its place at the end of the row. Within it the
 * chip keeps its full width and the name, held to one line, gives way. The eye's style only rounds
 * the placeholder's corners.
 */
const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[16] },
  // A long name goes below the chip before it is cut.
  account: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing[8],
    rowGap: spacing[4],
  },
  pressed: { opacity: 0.6 },
  chip: { alignSelf: 'auto', flexShrink: 0 },
  name: { flexShrink: 1 },
  eye: { borderRadius: radius.xs },
}));
