/*
 * Tells a signed-in user without a trading account so, and offers a button to create one.
 * AccountSummaryBar draws it only once the lack of an account is certain.
 */
import { View } from 'react-native';
import { usePromptCreateAccount } from '#/features/client-area/hooks/usePromptCreateAccount';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import { accountSummaryTestIds } from './accountSummaryBarTestIds';
import { BAR_BUTTON, BAR_TEXT, stylesCreator } from './barStyles';

export const AccountSummaryNoAccount = () => {
  const { styles } = useTheme(stylesCreator);
  const texts = useStrings().accountSummaryBar.noAccount;
  // The hook has to run on each render, while the prompt itself waits for the press on the button.
  const { promptCreateAccount } = usePromptCreateAccount();
  return (
    <View style={styles.row}>
      <Text {...BAR_TEXT} style={[styles.message, styles.half]}>
        {texts.message}
      </Text>
      <BaseButton
        {...BAR_BUTTON}
        testID={accountSummaryTestIds.noAccount.addAccount}
        text={texts.button}
        onPress={promptCreateAccount}
      />
    </View>
  );
};
