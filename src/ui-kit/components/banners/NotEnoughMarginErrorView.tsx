import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ButtonView } from '../buttons/ButtonView';
import { BannerView } from './BannerView';

type NotEnoughMarginErrorViewProps = {
  label: string;
  description?: string;
  addFundsLabel: string;
  onAddFundsPress: () => void;
  testID?: string;
  actionButtonTestID?: string;
};

/** Says that the margin is short, beside the button that mends it. */
export const NotEnoughMarginErrorView = ({
  addFundsLabel,
  onAddFundsPress,
  actionButtonTestID,
  ...props
}: NotEnoughMarginErrorViewProps) => {
  const styles = useStyles();
  return (
    <BannerView
      {...props}
      icon="AlertTriangle"
      customStyles={styles.banner}
      labelTextStyle={styles.label}
      actionButton={
        <ButtonView
          testID={actionButtonTestID}
          size="s"
          text={addFundsLabel}
          onPress={onAddFundsPress}
          style={styles.button}
        />
      }
    />
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing }, fontScale }) => ({
  banner: {
    container: { borderRadius: radius.md, backgroundColor: colors.surface.desaturated.primary },
    stroke: { backgroundColor: colors.surface.accent.red.bold },
    tint: { color: colors.surface.accent.red.bold },
    // A wide button goes below the texts before it squeezes them.
    content: { flexWrap: 'wrap', alignItems: 'center', rowGap: spacing[8] },
    texts: { minWidth: Math.min(170 * fontScale, 220), paddingEnd: spacing[12] },
  },
  label: { color: colors.text.primary },
  button: { alignSelf: 'center', marginStart: 'auto' },
}));
