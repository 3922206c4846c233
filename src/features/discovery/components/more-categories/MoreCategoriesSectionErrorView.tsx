import { Image, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { moreCategoriesTestIds as testIds } from './moreCategoriesTestIds';

const { SettingsErrorDarkImage, SettingsErrorLightImage } = illustrationRegistry;

/** Stands in place of the categories when they could not be loaded. */
export const MoreCategoriesSectionErrorView = ({ onRetry }: { onRetry: () => void }) => {
  const styles = useStyles();
  const { message, retry } = useStrings().discoverScreen.browseCategories.error;
  return (
    <View testID={testIds.error} role="alert" style={styles.column}>
      <Image
        aria-hidden
        source={styles.isDark ? SettingsErrorDarkImage : SettingsErrorLightImage}
        style={styles.picture}
      />
      <TextView preset="Body/XS" color="secondary" align="center" style={styles.message}>
        {message}
      </TextView>
      <ButtonView testID={testIds.retry} variant="default" size="sm" text={retry} onPress={onRetry} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  column: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[16] },
  picture: { width: 64, height: 64 },
  message: { maxWidth: 263 },
}));
