import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type WidgetMessageViewProps = {
  picture: ReactNode;
  message: string;
  /** What can be done about it. */
  button?: Pick<ComponentProps<typeof ButtonView>, 'text' | 'onPress' | 'loading'>;
  isAlert?: boolean;
  testID: string;
};

/** Says in a widget why there is no list. */
export const WidgetMessageView = ({ picture, message, button, isAlert, testID }: WidgetMessageViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} role={isAlert ? 'alert' : 'status'} style={styles.column}>
      {picture}
      <TextView preset="Body/XS" color="secondary" align="center" style={styles.message}>
        {message}
      </TextView>
      {button && <ButtonView {...button} size="s" testID={`${testID}.button`} style={styles.button} />}
    </View>
  );
};

/** The same after a failure. */
export const WidgetErrorView = (props: Omit<WidgetMessageViewProps, 'picture' | 'isAlert'>) => (
  <WidgetMessageView {...props} isAlert picture={<SettingsErrorPicture />} />
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  column: { alignItems: 'center', gap: spacing[12], paddingVertical: spacing[16] },
  message: { maxWidth: 263 },
  // As wide while it is busy.
  button: { minWidth: 96 },
}));
