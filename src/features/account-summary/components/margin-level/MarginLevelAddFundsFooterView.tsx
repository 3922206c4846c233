/*
 * Draws the button that offers a deposit below the margin sheet's content, and leaves the action
 * to the caller. The sheet places it in its `older` layout, where it does the job that
 * `primaryButton` has in the other one.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStores } from '#/root/useStores';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { equityCardTestIds } from '../equityCardTestIds';

export const MarginLevelAddFundsFooterView = observer(
  ({ onAddFundsPress }: { onAddFundsPress: () => void }) => {
    // Read inside the observer, so the button's text follows a change of language.
    const { riskAlert } = useStores().localeStore.strings.portfolioScreen.marginLevelView;
    return (
      <View style={styles.footer}>
        <BaseButton
          testID={equityCardTestIds.marginLevelModal.addFundButton}
          text={riskAlert.addFunds}
          buttonType="Primary"
          buttonSize="Large"
          textMaxFontSizeMultiplier={1}
          buttonStyles={styles.button}
          onPress={onAddFundsPress}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  footer: { paddingTop: spacing[16] },
  button: { borderRadius: radius.sm },
});
