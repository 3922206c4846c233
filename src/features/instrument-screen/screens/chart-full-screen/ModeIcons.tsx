/*
 * Draws the icons for the two modes from one chart icon and a small badge, built of plain views.
 * Both modes share the same drawing and differ in the colour and in whether the minus becomes a
 * plus.
 */
import { View } from 'react-native';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** A chart with a badge that carries a minus or a plus. */
const ModeIcon = ({ color, hasPlus }: { color: string; hasPlus: boolean }) => {
  const styles = useStyles();
  // Icon, frame and strokes all take the one colour, so the parts read as a single icon.
  const stroke = { backgroundColor: color };
  return (
    <View>
      <IconView icon="LineChartUp" size={25} tint={color} />
      <View style={[styles.badge, { borderColor: color }]}>
        <View style={[styles.stroke, stroke]} />
        {hasPlus && <View style={[styles.stroke, styles.upright, stroke]} />}
      </View>
    </View>
  );
};

export const SimpleModeView = () => (
  <ModeIcon color={useStyles().theme.colors.icon.primary} hasPlus={false} />
);

export const TradeModeView = () => <ModeIcon color={useStyles().theme.colors.icon.selected} hasPlus />;

/**
 * The badge hangs 4 over the icon's top left corner, and its fill hides the lines beneath. Both
 * strokes are absolute and centred, so the second, turned by 90 degrees, crosses the first.
 */
const useStyles = makeStyles(({ theme }) => ({
  theme,
  badge: {
    position: 'absolute',
    top: -4,
    left: -4,
    alignItems: 'center',
    justifyContent: 'center',
    width: 13,
    height: 13,
    borderWidth: theme.stroke.xs,
    borderRadius: theme.radius.pill,
    backgroundColor: theme.colors.surface.primary,
  },
  stroke: { position: 'absolute', width: 7, height: 1.5 },
  upright: { transform: [{ rotate: '90deg' }] },
}));
