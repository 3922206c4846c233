/*
 * Takes the place of the account's row while the connection is in error, with a warning and a
 * button that calls back to reconnect.
 */
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { WarningIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import { accountSummaryTestIds } from './accountSummaryBarTestIds';
import { BAR_BUTTON, BAR_TEXT, stylesCreator } from './barStyles';

/**
 * The message group may shrink and takes 65% of the row at most, which leaves room for the button.
 * BAR_TEXT holds the message to two lines that do not grow with the system's text size, so the bar
 * keeps its height.
 */
export const AccountSummaryConError = ({ onRefresh }: { onRefresh: () => void }) => {
  const { styles, theme } = useTheme(stylesCreator);
  const texts = useStrings().accountSummaryBar.hasError;
  return (
    <View role="alert" style={styles.row}>
      <View style={[styles.group, styles.failure]}>
        <WarningIconSVG width={20} height={20} stroke={theme.colors.product.text.error} />
        <Text {...BAR_TEXT} style={styles.message}>
          {texts.message}
        </Text>
      </View>
      <BaseButton
        {...BAR_BUTTON}
        testID={accountSummaryTestIds.hasError.refresh}
        text={texts.button}
        onPress={onRefresh}
      />
    </View>
  );
};
