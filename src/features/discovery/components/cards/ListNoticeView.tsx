/*
 * Draws a bordered notice with a text, in one of two forms: an illustration when there is simply
 * nothing to show, or a button when the caller offers an action. The presence of `button` alone
 * decides the form.
 */
import { View } from 'react-native';
import { NoResultIllustration } from '#/legacy-ui/illustrations/NoResultIllustration';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ListNoticeViewProps = {
  text: string;
  /** After a failure, a way to try again. */
  button?: { text: string; onPress: () => void };
  testID: string;
};

/** Stands in place of a row of cards when there is none. */
export const ListNoticeView = ({ text, button, testID }: ListNoticeViewProps) => {
  // The role follows the same choice: 'alert' with a button, 'status' without one.
  const styles = useStyles();
  return (
    <View testID={testID} role={button ? 'alert' : 'status'} style={styles.notice}>
      {!button && <NoResultIllustration width={40} />}
      <TextView preset="Body/XS" color="secondary" align="center">
        {text}
      </TextView>
      {button && <ButtonView variant="tonal" size="s" {...button} />}
    </View>
  );
};

/**
 * `flex: 1` lets the notice fill the height its parent gives it, with the content centred inside.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  notice: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[12],
    marginHorizontal: spacing[16],
    paddingHorizontal: spacing[16],
    borderRadius: radius.md,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
}));
