/*
 * Shows an illustration, a title and a description in a centred column. It takes no props and
 * keeps no state, so whoever renders it decides when it appears and when it goes.
 */
import { StyleSheet, View } from 'react-native';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { searchScreenTestIds } from '../searchScreenTestIds';

/**
 * Test IDs are fixed, so they are read once as the module loads; the texts come from a hook and
 * have to be read in the component.
 */
const testIds = searchScreenTestIds.noInternet;

/** It has no button: the results come back by themselves with the network. */
export const SearchNoInternetView = () => {
  const { title, description } = useStrings().searchScreenRedesign.noInternet;
  // The alert role marks the message as important to screen readers.
  return (
    <View testID={testIds.container} accessibilityRole="alert" style={styles.column}>
      <NoResultIllustration width={80} height={80} />
      <TextView preset="Label/SM" align="center" style={styles.title} testID={testIds.title}>
        {title}
      </TextView>
      <TextView preset="Body/XS" color="secondary" align="center" testID={testIds.description}>
        {description}
      </TextView>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: spacing[64], paddingHorizontal: spacing[16] },
  title: { marginTop: spacing[16], marginBottom: spacing[8] },
});
