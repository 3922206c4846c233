/*
 * Lists the account types as rows, with the sheet for the professional account beside the list. A
 * press only tells the step which type was chosen. The step answers through its state:
 * `pendingType` makes a row load, and its own flag opens the sheet.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { useStores } from '#/root/useStores';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { RedirectionRowView } from '#/ui-kit/components/rows/RedirectionRowView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useOnboardingLoadingRow } from '../../components/interaction-lock/OnboardingInteractionLock';
import type {
  InternalSetUpAccountStepStore,
  SetUpAccountType,
} from '../../view-models/InternalSetUpAccountStepStore';
import { OnboardingSetUpAccountBottomSheetComponent } from './OnboardingSetUpAccountBottomSheetComponent';
import { setUpAccountTestIds } from './setUpAccountTestIds';

type SetUpAccountProps = { input: InternalSetUpAccountStepStore };

/**
 * The record type demands an icon for every account type, so a new type does not compile until it
 * has one. The order here is the order of the rows.
 */
const ICONS: Record<SetUpAccountType, IconName> = { trader: 'LineChartUp', zelvarinPro: 'Candle' };
/**
 * `Object.keys` is typed as plain strings. The cast holds because the record has no other keys.
 */
const TYPES = Object.keys(ICONS) as SetUpAccountType[];

/**
 * Each row observes the step itself, so a change of `pendingType` does not need the whole list to
 * render again.
 */
const AccountTypeRow = observer(function AccountTypeRow({
  input,
  type,
}: SetUpAccountProps & { type: SetUpAccountType }) {
  const { title, description } =
    useStores().localeStore.strings.sca.onboarding.setupAccount.accountTypes[type];
  const isPending = input.pendingType === type;
  // The hook runs on every render, pending or not, as hooks must. While the step is locked with
  // "trader" pending, that row stays enabled and shows its loading, and "zelvarinPro" is disabled.
  return (
    <View ref={useOnboardingLoadingRow(isPending)}>
      <RedirectionRowView
        testID={setUpAccountTestIds.accountType[type]}
        size="lg"
        label={title}
        subLabel={description}
        leftIcon={ICONS[type]}
        selected={isPending}
        loading={isPending}
        disabled={input.isInteractionLocked && !isPending}
        onPress={() => input.onPressAccountType(type)}
      />
    </View>
  );
});

export const OnboardingSetUpAccountComponent = observer(function OnboardingSetUpAccountComponent({
  input,
}: SetUpAccountProps) {
  const styles = useStyles();
  const { title, subtext } = useStores().localeStore.strings.sca.onboarding.setupAccount;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.heading}>
          <TextView preset="Heading/XL" accessibilityRole="header">
            {title}
          </TextView>
          <TextView preset="Label/SM" color="secondary">
            {subtext}
          </TextView>
        </View>
        <View style={styles.types}>
          {TYPES.map((type) => (
            <AccountTypeRow key={type} input={input} type={type} />
          ))}
        </View>
      </ScrollView>
      <OnboardingSetUpAccountBottomSheetComponent input={input} />
    </>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[24], paddingHorizontal: spacing[24], paddingBottom: spacing[24] },
  heading: { gap: spacing[8] },
  types: { gap: spacing[12] },
}));
