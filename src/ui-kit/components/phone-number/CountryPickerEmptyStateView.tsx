/*
 * Stands in the picker's list when a query has no matches: a centred message, or a spinner when
 * there is none.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { SpinnerView } from '../buttons/SpinnerView';
import { TextView } from '../text/TextView';

/**
 * The message is optional because the picker's owner need not supply a text. An empty one counts
 * as missing and shows the spinner too.
 */
type CountryPickerEmptyStateViewProps = { testID?: string; message?: string };

/** Says that nothing matches. As long as nobody knows, it shows that the search goes on. */
export const CountryPickerEmptyStateView = ({ testID, message }: CountryPickerEmptyStateViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.block}>
      {message ? (
        <TextView preset="Label/SM" color="secondary" align="center">
          {message}
        </TextView>
      ) : (
        <SpinnerView size={styles.spinnerSize} />
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  spinnerSize: spacing[24],
  block: { alignItems: 'center', paddingTop: spacing[24], paddingHorizontal: spacing[16] },
}));
