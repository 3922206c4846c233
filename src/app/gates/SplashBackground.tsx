import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { SPLASH } from '../../../assets/logo';

/** The picture behind the logo. It fills the screen whatever its shape. */
export const SplashBackground = ({ children }: PropsWithChildren) => (
  <View style={styles.fill}>
    <Svg
      width="100%"
      height="100%"
      viewBox={`0 0 ${SPLASH.width} ${SPLASH.height}`}
      preserveAspectRatio="xMidYMid slice"
      style={StyleSheet.absoluteFill}
    >
      {SPLASH.shapes.map((shape) => (
        <Path key={shape.d} {...shape} />
      ))}
    </Svg>
    {children}
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: SPLASH.ground },
});
