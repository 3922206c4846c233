import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { Fading } from '#/platform/Fading';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ErrorGateViewProps = PropsWithChildren<{
  isError: boolean;
  onRefresh: () => void;
  errorMessage: string;
  testId: string;
}>;

/** Shows its content, or what went wrong and a way to try again. */
export const ErrorGateView = ({ isError, onRefresh, errorMessage, testId, children }: ErrorGateViewProps) => {
  const styles = useStyles();
  const { texts } = useKit();
  return (
    <Fading name={isError ? 'error' : 'content'}>
      {isError ? (
        <View testID={testId} style={styles.error}>
          <ListRetrievingErrorsDark width={64} />
          <TextView preset="Body/XS" color="secondary" align="center" accessibilityRole="alert">
            {errorMessage}
          </TextView>
          <ButtonView text={texts.refresh} onPress={onRefresh} />
        </View>
      ) : (
        children
      )}
    </Fading>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  error: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[16],
    padding: spacing[32],
  },
}));
