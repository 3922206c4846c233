/*
 * Switches between its children and an error with a refresh button, depending on `isError`. The
 * name given to `Fading` changes with it, so the two are told apart there. The caller owns the
 * error state and the retry; nothing is kept here.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { Fading } from '#/platform/animation/Fading';
import { useKit } from '#/ui-kit/KitProvider';
import { spacing } from '#/ui-kit/tokens/layout';

type ErrorGateViewProps = PropsWithChildren<{
  /**
   * While true, the children are left out, so state held inside them should not be expected to
   * outlast an error.
   */
  isError: boolean;
  onRefresh: () => void;
  errorMessage: string;
  testId: string;
}>;

/** Shows its content, or what went wrong and a way to try again. */
export const ErrorGateView = ({ isError, onRefresh, errorMessage, testId, children }: ErrorGateViewProps) => {
  // The button's text comes from the kit, so callers supply only the message.
  const { texts } = useKit();
  return (
    <Fading name={isError ? 'error' : 'content'}>
      {isError ? (
        <View accessibilityRole="alert" style={styles.error}>
          <BaseActionIconView
            testID={testId}
            Icon={<ListRetrievingErrorsDark width={64} />}
            subtitle={errorMessage}
            buttonTitle={texts.refresh}
            onPress={onRefresh}
          />
        </View>
      ) : (
        children
      )}
    </Fading>
  );
};

const styles = StyleSheet.create({ error: { flex: 1, justifyContent: 'center', padding: spacing[32] } });
