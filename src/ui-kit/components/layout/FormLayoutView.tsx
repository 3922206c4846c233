import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import { Form } from '#/platform/controls/Form';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { BannerView } from '../banners/BannerView';
import { ButtonView } from '../buttons/ButtonView';
import { TouchShieldView } from '../sheets/TouchShieldView';
import { fitLongWords } from '../text/fitLongWords';
import { TextView } from '../text/TextView';

export type FormLayoutViewProps = {
  title: string;
  subtitle?: string;
  /** Without it there is no button, and what is chosen leads on by itself. */
  buttonText?: string;
  buttonTestID: string;
  isLoading?: boolean;
  isDisabled?: boolean;
  /** Why what was sent has failed. */
  errorText?: string | null;
  errorTestID?: string;
  /** Stands over the button, in sight wherever the fields are scrolled to. */
  aboveButton?: ReactNode;
  belowButton?: ReactNode;
  scrollRef?: Ref<ScrollViewInstance>;
  /** For a text of which the user has to see how long it is. */
  showsScrollIndicator?: boolean;
  testID?: string;
  onSubmit: () => void;
  children: ReactNode;
};

/** A form that fills what is left under a header. Its fields scroll, and its button stays above the keyboard. */
export const FormLayoutView = ({
  title,
  subtitle,
  buttonText,
  buttonTestID,
  isLoading = false,
  isDisabled = false,
  errorText,
  errorTestID,
  aboveButton,
  belowButton,
  scrollRef,
  showsScrollIndicator = false,
  testID,
  onSubmit,
  children,
}: FormLayoutViewProps) => {
  const styles = useStyles();
  const area = useRef<ScrollViewInstance>(null);
  useImperativeHandle(scrollRef, () => area.current!, []);
  const bringFieldIntoSight = useFocusedFieldInSight(area);
  const submit = () => {
    if (!isLoading && !isDisabled) onSubmit();
  };
  return (
    <KeyboardAvoider>
      <View testID={testID} style={styles.fill}>
        <Form onSubmit={submit}>
          <ScrollView
            ref={area}
            showsVerticalScrollIndicator={showsScrollIndicator}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.scrolled}
            onLayout={bringFieldIntoSight}
            onContentSizeChange={bringFieldIntoSight}
          >
            <View onFocus={bringFieldIntoSight} style={styles.content}>
              <View style={styles.heading}>
                <TextView preset="Heading/XL" accessibilityRole="header" {...fitLongWords(title)}>
                  {title}
                </TextView>
                {subtitle && (
                  <TextView preset="Label/SM" color="secondary">
                    {subtitle}
                  </TextView>
                )}
              </View>
              {children}
            </View>
          </ScrollView>
          {buttonText && (
            <View style={styles.bottom}>
              {errorText && (
                <View accessible accessibilityRole="alert" accessibilityLiveRegion="assertive">
                  <BannerView testID={errorTestID} type="error" icon="AlertTriangle" label={errorText} />
                </View>
              )}
              {aboveButton}
              <ButtonView
                testID={buttonTestID}
                text={buttonText}
                size="lg"
                isFullWidth
                loading={isLoading}
                disabled={isDisabled}
                onPress={submit}
              />
              {belowButton}
              {/* The second tap on the button of the step before may come after the change of screens. */}
              <TouchShieldView />
            </View>
          )}
        </Form>
      </View>
    </KeyboardAvoider>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  fill: { flex: 1 },
  scrolled: { flexGrow: 1 },
  content: { flexGrow: 1, gap: spacing[24], paddingHorizontal: spacing[24], paddingBottom: spacing[16] },
  heading: { gap: spacing[8] },
  bottom: { gap: spacing[12], paddingHorizontal: spacing[24], paddingVertical: spacing[16] },
}));
