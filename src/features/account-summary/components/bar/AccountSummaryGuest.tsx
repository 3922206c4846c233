/*
 * Shows a short message beside two buttons, to join and to log in. What the buttons do is left to
 * the caller, and in the bar that is GuestRow.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import { accountSummaryTestIds } from './accountSummaryBarTestIds';
import { BAR_BUTTON, BAR_TEXT, stylesCreator } from './barStyles';

type AccountSummaryGuestProps = {
  onLogin: () => void;
  onJoin: () => void;
  /**
   * Replaces the bar's own message. Only a missing description falls back to it, because an empty
   * one passes the ?? test.
   */
  description?: string;
  testID?: string;
  /**
   * Applied after the row's style, so it wins where both set the same property.
   */
  containerStyle?: StyleProp<ViewStyle>;
};

const ids = accountSummaryTestIds.guest;

export const AccountSummaryGuest = ({
  onLogin,
  onJoin,
  description,
  testID,
  containerStyle,
}: AccountSummaryGuestProps) => {
  // The message is held to half the row, since two buttons have to fit beside it.
  const { styles } = useTheme(stylesCreator);
  const { accountSummaryBar, common } = useStrings();
  return (
    <View testID={testID} style={[styles.row, containerStyle]}>
      <Text {...BAR_TEXT} style={[styles.message, styles.half]}>
        {description ?? accountSummaryBar.guest.message}
      </Text>
      <View style={styles.group}>
        <BaseButton {...BAR_BUTTON} testID={ids.join} text={common.buttons.join} onPress={onJoin} />
        <BaseButton
          {...BAR_BUTTON}
          testID={ids.login}
          buttonType="PrimaryOnBlue"
          text={common.buttons.login}
          onPress={onLogin}
        />
      </View>
    </View>
  );
};
