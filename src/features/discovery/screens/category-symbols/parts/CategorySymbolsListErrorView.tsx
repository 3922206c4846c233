/*
 * Shows a message and a retry button in two forms: alone, or as the footer of a list that already
 * has rows. `isFooter` chooses the test ids, the picture and the top padding, while the texts and
 * the button are the same in both. Trying again is left to the caller through `onRetry`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { categorySymbolsTestIds } from '../categorySymbolsTestIds';

type CategorySymbolsListErrorViewProps = {
  onRetry: () => void;
  /** The instruments above it stay, and only further ones are missing. */
  isFooter?: boolean;
};

/** Says that instruments could not be loaded, and offers to try again. */
export const CategorySymbolsListErrorView = observer(
  ({ onRetry, isFooter = false }: CategorySymbolsListErrorViewProps) => {
    const { t } = useStores().localeStore;
    // Both branches have `container`, `message` and `retryButton`, so the markup below needs no
    // second choice of ids.
    const testIds = isFooter ? categorySymbolsTestIds.footer.error : categorySymbolsTestIds.error;
    return (
      <View role="alert" testID={testIds.container} style={[styles.column, !isFooter && styles.alone]}>
        {!isFooter && <SettingsErrorPicture />}
        <TextView testID={testIds.message} preset="Body/XS" color="secondary" align="center">
          {t('discoverScreen.categorySymbolsList.error.message')}
        </TextView>
        <ButtonView
          testID={testIds.retryButton}
          size="sm"
          text={t('discoverScreen.categorySymbolsList.error.button')}
          onPress={onRetry}
        />
      </View>
    );
  },
);

/**
 * `alone` adds top padding to the full form only; in a footer the condition gives `false`, which a
 * style array ignores.
 */
const styles = StyleSheet.create({
  column: {
    alignItems: 'center',
    gap: spacing[12],
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[24],
  },
  alone: { paddingTop: spacing[64] },
});
