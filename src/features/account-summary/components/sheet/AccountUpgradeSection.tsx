/*
 * Shows a line of text with an upgrade button as long as the user has no live account, and nothing
 * otherwise. The hook supplies both the condition and the action, and the observer makes the
 * section vanish when a live account is added to the store.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import { useAccountUpgradeSection } from '../../hooks/useAccountUpgradeSection';
import { accountSummaryBarTestIds } from '../bar/accountSummaryBarTestIds';

const ids = accountSummaryBarTestIds.modal;

/** Offers a live account to a user who has none. */
export const AccountUpgradeSection = observer(({ closeModal }: { closeModal: () => void }) => {
  const { styles } = useTheme(stylesCreator);
  const { labels, buttons } = useStrings().tradingScreen.accountSummaryBar.modal;
  // `closeModal` goes to the hook because the sheet is closed after the upgrade attempt has
  // settled, not at the press.
  const { hasNoLiveAccount, onUpgradePressed } = useAccountUpgradeSection(closeModal);
  // This return must stay below the hooks, which have to run in the same order on each render.
  if (!hasNoLiveAccount) return null;
  return (
    <View style={styles.row}>
      <Text testID={ids.labels.upgradeToLive} style={styles.text}>
        {labels.upgradeToLive}
      </Text>
      <BaseButton testID={ids.buttons.upgrade} text={buttons.upgrade} onPress={onUpgradePressed} />
    </View>
  );
});

const stylesCreator = ({ colors, typeface }: LegacyTheme) =>
  ({
    // A wide button goes below the text before it squeezes it.
    row: { marginTop: 16, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
    text: { ...typeface.body.s, flexGrow: 1, flexBasis: 140, color: colors.product.button.text.subdued },
  }) as const;
