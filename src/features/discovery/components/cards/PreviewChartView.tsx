import { memo, useId, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Sweeping } from '#/platform/animation/Sweeping';
import { Defs, LinearGradient, Path, Stop, Svg } from '#/platform/drawing/vectorShapes';
import { Late } from '#/ui-kit/components/layout/Late';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { buildChartPath, type ChartBox } from '../../logic/charts/buildChartPath';
import type { PreviewChartPoint } from '../../logic/charts/PreviewChartPoint';
import { type CardSize, getCardScale } from './cardParts';

type PreviewChartViewProps = {
  /** Nothing while they are on their way. */
  points: readonly PreviewChartPoint[] | undefined;
  color: string;
  /** Its size where texts have theirs. */
  box: ChartBox;
};

type LineProps = { path: string; color: string; viewBox: CardSize; size: CardSize };

const REVEAL_MS = 800;
const SHINE_MS = 1500;
/** Of the wave, so much shines at a time. */
const SHINE = 0.2;

const WAVE_BOX = { width: 120, height: 45 };
const WAVE =
  'M0 34.7C1.5 31.8 7 18 10 15.8C13 13.5 17 18.2 20 19.8C23 21.4 27 27 30 26.6C33 26.1 37 19.1 40 17.1C43 15.1 47 13.3 50 13.1C53 12.8 57 13.9 60 15.8C63 17.6 67 26 70 25.2C73 24.4 77 12 80 10.4C83 8.7 87 14 90 14.4C93 14.8 97 12.4 100 13.1C103 13.7 107 18.9 110 18.5C113 18 118.5 11.6 120 10.4';

const Line = ({ path, color, viewBox: { width, height }, size }: LineProps) => {
  const id = useId();
  return (
    <Svg {...size} viewBox={`0 0 ${width} ${height}`} preserveAspectRatio="none" aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={color} stopOpacity={0.2} />
          <Stop offset="1" stopColor={color} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Path d={`${path}V${height}H0Z`} fill={`url(#${id})`} />
      <Path d={path} fill="none" stroke={color} strokeWidth={1} strokeLinejoin="round" />
    </Svg>
  );
};

// Both move a cover in the colour of the card, which costs the app nothing.

/** A dim wave along which a light runs. */
const Wave = ({ color, size }: Pick<LineProps, 'color' | 'size'>) => {
  const styles = useStyles();
  const way = (size.width * (1 + SHINE)) / 2;
  const shade = [styles.shade, { width: size.width }];
  return (
    <>
      <Line path={WAVE} color={color} viewBox={WAVE_BOX} size={size} />
      <Sweeping
        isEndless
        from={-way}
        to={way}
        durationMs={SHINE_MS}
        style={[styles.shades, { left: -way, right: -way }]}
      >
        <View style={shade} />
        <View style={shade} />
      </Sweeping>
    </>
  );
};

/** Uncovers a line from its first point to its last. */
const Reveal = ({ width }: { width: number }) => (
  <Sweeping from={0} to={width} durationMs={REVEAL_MS} style={useStyles().cover} />
);

/** How the price of an instrument has gone. A wave stands for it until its points are there. */
export const PreviewChartView = memo(({ points, color, box }: PreviewChartViewProps) => {
  const path = useMemo(() => points && buildChartPath(points, box), [points, box]);
  const [hasWaited] = useState(!path);
  const scale = getCardScale();
  const size = { width: box.width * scale, height: box.height * scale };
  return (
    <View style={[styles.clipping, size]}>
      {path ? (
        <>
          <Line path={path} color={color} viewBox={box} size={size} />
          {hasWaited && <Reveal width={size.width} />}
        </>
      ) : (
        <Late render={() => <Wave color={color} size={size} />} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ clipping: { overflow: 'hidden' } });

const useStyles = makeStyles(({ theme: { colors } }) => ({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.surface.primary },
  shades: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row', justifyContent: 'space-between' },
  shade: { backgroundColor: colors.surface.primary, opacity: 0.7 },
}));
