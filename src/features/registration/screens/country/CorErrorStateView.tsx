/*
 * Shows a warning, a message and a button for another attempt. The texts, the loading flag and the
 * retry itself come from the view model, and the component observes it, so the button follows
 * isRetryLoading without any state here. The text scrolls while the button stays below it, within
 * reach even with large fonts.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { WarningIllustration } from '#/legacy-ui/illustrations/WarningIllustration';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { RegisterCorScreenViewModel } from '../../view-models/RegisterCorScreenViewModel';
import { registerCorScreenTestIds as testIds } from './registerCorScreenTestIds';

/**
 * Only these three members are needed, so a test or another screen can pass a plain object that
 * has them.
 */
type CorErrorStateViewProps = {
  vm: Pick<RegisterCorScreenViewModel, 'strings' | 'isRetryLoading' | 'onTryAgainPress'>;
};

/** In place of a form that could not be loaded. */
export const CorErrorStateView = observer(({ vm }: CorErrorStateViewProps) => {
  const styles = useStyles();
  // The contact line comes as prefix, email and suffix, so that the address alone can have the
  // primary colour. No spaces are added between the parts, so the texts must bring their own.
  const { title, message, contactSupport, tryAgainButton } = vm.strings.error;
  return (
    <View testID={testIds.errorState} style={styles.content}>
      <ScrollView contentContainerStyle={styles.message} accessibilityLiveRegion="polite">
        <WarningIllustration />
        <TextView preset="Heading/LG" align="center" accessibilityRole="header">
          {title}
        </TextView>
        <TextView preset="Label/SM" color="secondary" align="center">
          {message}
        </TextView>
        <TextView preset="Label/SM" color="secondary" align="center">
          {contactSupport.prefix}
          <TextView preset="Label/SM" color="primary">
            {contactSupport.email}
          </TextView>
          {contactSupport.suffix}
        </TextView>
      </ScrollView>
      <ButtonView
        testID={testIds.tryAgainButton}
        text={tryAgainButton}
        size="lg"
        isFullWidth
        loading={vm.isRetryLoading}
        onPress={vm.onTryAgainPress}
      />
    </View>
  );
});

/**
 * With flexGrow, a short message fills the scroll area and is centred, while a longer one can
 * still grow beyond it and scroll. A fixed flex on that container would hold it to the visible
 * height.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { flex: 1, paddingHorizontal: spacing[24], paddingVertical: spacing[16] },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing[12] },
}));
