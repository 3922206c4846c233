import { StyleSheet, View } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { useStrings } from '#/localisation/useStrings';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { moreCategoriesTestIds as testIds } from './moreCategoriesTestIds';

/** Stands in place of the categories when they could not be loaded. */
export const MoreCategoriesSectionErrorView = ({ onRetry }: { onRetry: () => void }) => {
  const { message, retry } = useStrings().discoverScreen.browseCategories.error;
  return (
    <View testID={testIds.error} role="alert" style={styles.column}>
      <SettingsErrorPicture />
      <TextView preset="Body/XS" color="secondary" align="center" style={styles.message}>
        {message}
      </TextView>
      <ButtonView testID={testIds.retry} variant="default" size="sm" text={retry} onPress={onRetry} />
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[16] },
  message: { maxWidth: 263 },
});
