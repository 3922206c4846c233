/*
 * Shows the ratio in a coloured box beside a short description, and holds the sheet that explains
 * it. The props of the sheet pass through untouched, so whoever renders the banner decides when
 * the explanation opens and closes. Without both protections there is neither banner nor sheet.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Section } from '#/legacy-ui/components/sections/Section';
import { useStrings } from '#/localisation/useStrings';
import { getFontScale } from '#/platform/text/fontScale';
import { type Derived, resolveDerived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { riskRewardTestIds } from './protectionTestIds';
import { RiskRewardModal, type RiskRewardModalProps } from './RiskRewardModal';

type RiskRewardBannerComponentProps = RiskRewardModalProps & {
  /** Both protections are on. */
  enabled: boolean;
  /**
   * May be a function, which is then resolved inside `RatioComponent` and not by the banner.
   */
  ratio: Derived<string | undefined>;
  onTooltipPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * An observer of its own: a new ratio redraws this box, while the section, the description and the
 * sheet stay as they are.
 */
const RatioComponent = observer(({ ratio }: Pick<RiskRewardBannerComponentProps, 'ratio'>) => {
  const styles = useStyles();
  return (
    <View style={styles.ratio}>
      <TextView
        testID={riskRewardTestIds.banner.ratio}
        preset="Label/MD"
        align="center"
        style={styles.figure}
      >
        {resolveDerived(ratio)}
      </TextView>
    </View>
  );
});

/** How much the trade may gain for what it risks. */
export const RiskRewardBannerComponent = ({
  enabled,
  ratio,
  onTooltipPress,
  style,
  ...explanation
}: RiskRewardBannerComponentProps) => {
  const styles = useStyles();
  const { title, description } = useStrings().sltpToggleComponent.riskReward.banner;
  // Comes after the hooks, which must run in the same order on each render. It also unmounts the
  // sheet, even one that is still marked visible.
  if (!enabled) return null;
  return (
    <>
      <Section
        testID={riskRewardTestIds.banner.container}
        title={title}
        onTooltipPress={onTooltipPress}
        containerStyle={[styles.banner, style]}
        contentContainerStyle={styles.content}
      >
        <RatioComponent ratio={ratio} />
        <TextView preset="Body/XS" color="secondary" style={styles.description}>
          {description}
        </TextView>
      </Section>
      <RiskRewardModal {...explanation} />
    </>
  );
};

/**
 * A minimum for both sides: a short ratio gets a square, and a longer text or a larger font
 * stretches the box.
 */
const RATIO_SIZE = 54;

/**
 * The description's basis grows with the font: at a scale of 1.5 it asks for 160 × 1.5 = 240, and
 * so wraps under the ratio on wider screens too.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  banner: {
    width: '100%',
    gap: spacing[12],
    padding: spacing[16],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
  },
  content: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[12] },
  ratio: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: RATIO_SIZE,
    minHeight: RATIO_SIZE,
    padding: spacing[8],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.brand.default,
  },
  figure: { color: colors.text.fixed.inverse.primary },
  // Goes under the ratio where it would become a column of single words.
  description: { flexGrow: 1, flexBasis: 160 * getFontScale(), minWidth: '40%', maxWidth: '100%' },
}));
