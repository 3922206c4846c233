/*
 * Shows the margin in use as a bar, the figures below it and, when the model calls for it, a
 * warning with a button to add funds. One view model feeds all of it, and `Bar`, `Details` and
 * `Alert` are separate observers, so a change redraws only the parts that read it. A caller that
 * wants to collapse the warning passes its own window to hold it.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType, PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseCard } from '#/legacy-ui/components/sections/BaseCard';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { useStores } from '#/root/useStores';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { type EquityCardViewModel, PORTFOLIO_MARGIN_WARNING } from '../../view-models/EquityCardViewModel';
import { WarningSVG } from '../equityCardIcons';
import { equityCardTestIds } from '../equityCardTestIds';
import { MarginDetailInfoView } from './MarginDetailInfoView';
import { MarginProgressBarView } from './MarginProgressBarView';

type ModelProps = { model: EquityCardViewModel };

type AlertProps = ModelProps & {
  /** Goes around the warning and may shrink. The warning then slides up under a soft edge. */
  AlertWindow?: ComponentType<PropsWithChildren>;
};

/** The space above the warning, in which it fades. */
const MARGIN_ALERT_GRADIENT_HEIGHT = 16;

/**
 * The spread has to supply `progress` and `remaining`, the required props that are not named here.
 */
const Bar = observer(({ model }: ModelProps) => (
  <MarginProgressBarView
    {...model.progressBarValues}
    riskLevel={model.riskLevel}
    stopOutLevelWarning={model.stopOutLevelWarning}
    stopOutLevelPercentage={model.stopOutPercentage}
  />
));

/**
 * The used margin keeps the primary text colour at any risk here, because the flag that would tint
 * it is left out.
 */
const Details = observer(({ model }: ModelProps) => (
  <MarginDetailInfoView
    usedMargin={model.usedMargin}
    availableMargin={model.availableMargin}
    riskLevel={model.riskLevel}
    marginLevelPercentage={model.riskPercentage}
    onMarginLevelPress={() => model.onMarginInfoPress()}
  />
));

/**
 * The banner's values are spread first, so the props written after them win wherever both set the
 * same one.
 */
const Alert = observer(({ model, AlertWindow }: AlertProps) => {
  const { portfolioActionButtonViewModel } = useStores();
  const { styles, theme } = useTheme(stylesCreator);
  // The edge fades from this colour, so the block has to stand on the same ground or the fade
  // shows as a band. Appending `00` needs a six-digit hex colour: '#112233' becomes '#11223300',
  // the same colour at zero opacity.
  const ground = useUIKitTheme().colors.surface.primary;
  const card = (
    <BaseCard
      {...model.marginLevelBanner}
      testID={equityCardTestIds.riskAlertView}
      Icon={WarningSVG}
      iconProps={{ stroke: theme.colors.product.brand.destructive }}
      titleStyle={theme.typeface.label.s}
      containerStyle={styles.card}
      buttonText={model.strings.portfolioScreen.marginLevelView.riskAlert.addFunds}
      onButtonPress={() =>
        portfolioActionButtonViewModel.onDepositPress('Add funds', PORTFOLIO_MARGIN_WARNING)
      }
    />
  );
  // Without a window the card cannot slide, so it needs neither clipping nor a soft edge.
  if (!AlertWindow) return card;
  return (
    <View style={styles.clip}>
      <AlertWindow>{card}</AlertWindow>
      <LinearGradient colors={[ground, `${ground}00`]} style={styles.edge} />
    </View>
  );
});

/** How much of the equity is tied up as margin, and a warning when that is too much. */
export const MarginLevelComponent = observer(
  ({ model, style, AlertWindow }: AlertProps & { style?: StyleProp<ViewStyle> }) => (
    <View style={style}>
      <Bar model={model} />
      <Details model={model} />
      {model.shouldShowRiskAlert && <Alert model={model} AlertWindow={AlertWindow} />}
    </View>
  ),
);

/**
 * The card's top margin equals the height of the edge. At rest the edge covers only that empty
 * space, and the card starts to fade once it slides up. The edge lets touches through to the card
 * below.
 */
const stylesCreator = ({ colors: { product } }: LegacyTheme) =>
  ({
    card: {
      marginTop: MARGIN_ALERT_GRADIENT_HEIGHT,
      marginBottom: 0,
      backgroundColor: product.surface.secondary,
      elevation: 0,
      shadowOpacity: 0,
    },
    clip: { overflow: 'hidden' },
    edge: {
      position: 'absolute',
      top: 0,
      start: 0,
      end: 0,
      height: MARGIN_ALERT_GRADIENT_HEIGHT,
      pointerEvents: 'none',
    },
  }) as const;
