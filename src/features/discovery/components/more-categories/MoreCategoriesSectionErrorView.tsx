/*
 * Says that the categories could not be loaded and passes a press on the button on to onRetry. It
 * holds no state of its own and goes away when its parent has something else to show. As an
 * observer, it draws its texts again when what it reads from the locale store changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { moreCategoriesTestIds as testIds } from './moreCategoriesTestIds';

/** Stands in place of the categories when they could not be loaded. */
export const MoreCategoriesSectionErrorView = observer(({ onRetry }: { onRetry: () => void }) => {
  const { t } = useStores().localeStore;
  // The alert role lets screen readers announce the message when it appears.
  return (
    <View testID={testIds.error} role="alert" style={styles.column}>
      <SettingsErrorPicture />
      <TextView preset="Body/XS" color="secondary" align="center" style={styles.message}>
        {t('discoverScreen.browseCategories.error.message')}
      </TextView>
      <ButtonView
        testID={testIds.retry}
        variant="default"
        size="sm"
        text={t('discoverScreen.browseCategories.error.retry')}
        onPress={onRetry}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[16] },
  message: { maxWidth: 263 },
});
