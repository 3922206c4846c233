/*
 * Shows a centred picture and a line of text in place of a list without instruments. It takes no
 * props and holds no state, so the caller decides when the list counts as empty.
 */
import { StyleSheet, View } from 'react-native';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { categorySymbolsTestIds } from '../categorySymbolsTestIds';

const testIds = categorySymbolsTestIds.empty;

/** The list has loaded, and there is nothing in it that the account can see. */
export const CategorySymbolsListEmptyView = () => {
  // The status role lets assistive technology announce the text without interrupting, unlike the
  // alert role of the error view.
  return (
    <View role="status" testID={testIds.container} style={styles.column}>
      <NoResultIllustration testID={testIds.icon} width={60} />
      <TextView testID={testIds.text} preset="Body/XS" color="secondary" align="center">
        {useStrings().discoverScreen.trending.emptySymbolList.description}
      </TextView>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingHorizontal: spacing[16], paddingTop: spacing[64] },
});
