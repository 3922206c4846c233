/*
 * Draws a picture above a centred message that the figures could not be loaded. It takes no props,
 * so the parent alone decides when it is mounted; the alert role lets a screen reader tell it
 * apart from plain text.
 */
import { StyleSheet, View } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';

const testIds = portfolioWidgetTestIds.error;

/** It offers no retry: the portfolio comes back by itself. */
export const PortfolioWidgetErrorView = () => (
  <View testID={testIds.container} accessibilityRole="alert" style={styles.column}>
    <SettingsErrorPicture />
    <TextView testID={testIds.message} preset="Body/XS" color="secondary" align="center">
      {useStrings().portfolioScreen.consolidatedFailedToLoad.title}
    </TextView>
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[16] },
});
