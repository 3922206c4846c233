/*
 * Lays out the stop loss above the take profit, with a divider between them, and the risk-reward
 * banner below. Both sections get the same scrolling area, so either can bring itself into sight
 * when it is switched on. The banner is enabled while both protections are.
 */
import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { SLTPSection, type SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { RiskRewardBannerComponent } from './RiskRewardBannerComponent';
import { SLTPToggleComponent } from './SLTPToggleComponent';
import type { ScrollingArea } from './useSectionInSight';

type Protections = { stopLoss: SLTPViewModel; takeProfit: SLTPViewModel };

/**
 * `extraOffset` is left out because the component sets it itself, from the theme.
 */
type ProtectionsComponentProps = Protections &
  Omit<ScrollingArea, 'extraOffset'> & {
    /** What the trade may gain for what it risks. */
    ratio: {
      readonly riskRewardRatio: string | undefined;
      readonly riskRewardModalVisible: boolean;
      readonly isSpreadBetAccount: boolean;
      readonly onPressRiskRewardTooltip: () => void;
      readonly onDismissRiskRewardModal: () => void;
    };
    /** Puts something around each of the two. */
    renderSection?: (name: keyof Protections, section: ReactElement) => ReactElement;
  };

/** Where a position is to close by itself, and how what it risks compares with what it may gain. */
export const ProtectionsComponent = observer(
  ({
    stopLoss,
    takeProfit,
    ratio,
    renderSection = (_name, section) => section,
    ...area
  }: ProtectionsComponentProps) => {
    const styles = useStyles();
    // `area` is what remains of the props: the scroll view and its visible height.
    const place = { ...area, extraOffset: styles.extraOffset };
    // The ratio goes down as a function, so that reading it, and drawing again when it changes, is
    // left to the small component that shows it. The `enabled` flags and the modal's visibility
    // are read here and do redraw this one.
    return (
      <View>
        {renderSection(
          'stopLoss',
          <SLTPToggleComponent vm={stopLoss} section={SLTPSection.StopLoss} {...place} />,
        )}
        <View style={styles.divider} />
        {renderSection(
          'takeProfit',
          <SLTPToggleComponent vm={takeProfit} section={SLTPSection.TakeProfit} {...place} />,
        )}
        <RiskRewardBannerComponent
          enabled={stopLoss.enabled && takeProfit.enabled}
          ratio={() => ratio.riskRewardRatio}
          visible={ratio.riskRewardModalVisible}
          isSpreadBetAccount={ratio.isSpreadBetAccount}
          onTooltipPress={ratio.onPressRiskRewardTooltip}
          onDismiss={ratio.onDismissRiskRewardModal}
          style={styles.banner}
        />
      </View>
    );
  },
);

/**
 * `extraOffset` is a number for the scroll calculation and not a style; it sits here to get at the
 * theme's spacing.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  extraOffset: spacing[32],
  divider: { height: stroke.xs, marginVertical: spacing[16], backgroundColor: colors.stroke.secondary },
  banner: { marginTop: spacing[16] },
}));
