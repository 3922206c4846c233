/*
 * Draws an opaque white cover across its parent, with the logo's two halves beating in the middle
 * and a label beneath them in beta builds. It keeps no loading state of its own: the cover lasts
 * for as long as the parent renders it. Since it is positioned absolutely, it takes no room from
 * its siblings.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LOGO } from '#/../assets/logo';
import { baseTheme } from '#/legacy-ui/theme/legacyColors';
import { env } from '#/network/config/env';
import { Beating } from '#/platform/animation/Beating';
import { testProps } from '#/platform/controls/testProps';
import { Path, Svg } from '#/platform/drawing/vectorShapes';
import { TextView } from '#/ui-kit/components/text/TextView';

const SIZE = 130;
// The mark's two halves, the second one a moment behind.
const HALVES = LOGO.shapes.slice(0, 2);
/**
 * Multiplied by the index of a half, so the first starts at 0 ms and the second at 150 ms.
 */
const DELAY_MS = 150;
const IS_BETA = env.LOGO_VERSION === 'beta';

/** Covers a page that is still loading. */
export const LogoLoaderView = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View {...testProps('logo-loader-view')} style={[styles.cover, style]}>
    <View {...testProps('logo')} aria-hidden style={styles.logo}>
      {HALVES.map((half, index) => (
        <Beating key={half.fill} delay={index * DELAY_MS} style={styles.half}>
          <Svg width={SIZE} height={SIZE} viewBox="-12 -15 70 70">
            <Path {...half} />
          </Svg>
        </Beating>
      ))}
      {IS_BETA && (
        <TextView preset="Label/XS" align="center" style={styles.beta}>
          BETA
        </TextView>
      )}
    </View>
  </View>
);

/**
 * The halves lie on top of each other outside the layout flow, which leaves the automatic top
 * margin free to push the label to the bottom of the logo box.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: baseTheme.white,
  },
  logo: { width: SIZE, height: SIZE, marginTop: 40 },
  half: StyleSheet.absoluteFill,
  beta: { marginTop: 'auto', color: baseTheme.blue },
});
