import { View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { categorySymbolsTestIds } from '../categorySymbolsTestIds';

const { NoResultDark, NoResultLight } = illustrationRegistry;
const testIds = categorySymbolsTestIds.empty;

/** The list has loaded, and there is nothing in it that the account can see. */
export const CategorySymbolsListEmptyView = () => {
  const styles = useStyles();
  const Picture = styles.isDark ? NoResultDark : NoResultLight;
  return (
    <View role="status" testID={testIds.container} style={styles.column}>
      <Picture testID={testIds.icon} width={60} />
      <TextView testID={testIds.text} preset="Body/XS" color="secondary" align="center">
        {useStrings().discoverScreen.trending.emptySymbolList.description}
      </TextView>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  column: { alignItems: 'center', gap: spacing[12], paddingHorizontal: spacing[16], paddingTop: spacing[64] },
}));
