import { Image, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { categorySymbolsTestIds } from '../categorySymbolsTestIds';

type CategorySymbolsListErrorViewProps = {
  onRetry: () => void;
  /** The instruments above it stay, and only further ones are missing. */
  isFooter?: boolean;
};

const { SettingsErrorDarkImage, SettingsErrorLightImage } = illustrationRegistry;

/** Says that instruments could not be loaded, and offers to try again. */
export const CategorySymbolsListErrorView = ({
  onRetry,
  isFooter = false,
}: CategorySymbolsListErrorViewProps) => {
  const styles = useStyles();
  const { message, button } = useStrings().discoverScreen.categorySymbolsList.error;
  const testIds = isFooter ? categorySymbolsTestIds.footer.error : categorySymbolsTestIds.error;
  return (
    <View role="alert" testID={testIds.container} style={[styles.column, !isFooter && styles.alone]}>
      {!isFooter && (
        <Image
          aria-hidden
          source={styles.isDark ? SettingsErrorDarkImage : SettingsErrorLightImage}
          style={styles.picture}
        />
      )}
      <TextView testID={testIds.message} preset="Body/XS" color="secondary" align="center">
        {message}
      </TextView>
      <ButtonView testID={testIds.retryButton} size="sm" text={button} onPress={onRetry} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  column: {
    alignItems: 'center',
    gap: spacing[12],
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[24],
  },
  alone: { paddingTop: spacing[64] },
  picture: { width: 64, height: 64 },
}));
