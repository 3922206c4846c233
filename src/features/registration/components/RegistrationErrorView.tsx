/*
 * Shows an error as an icon, a heading and rows of text, in which bulleted rows may contain links.
 * `Row` turns the segments of each row into text or inline links, and a press on a link goes
 * through `open`, which checks the scheme before anything leaves the app.
 */
import { View } from 'react-native';
import { logger } from '#/logging/logger';
import { openLink } from '#/platform/web-pages/openLink';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { RegistrationErrorContent, RegistrationErrorRow } from '../logic/RegistrationErrorContent';
import { InlineLinkView } from './InlineLinkView';

/** The links come with texts from a server, and other schemes can start anything. */
const SAFE_LINK = /^(https?:\/\/|mailto:)/;

/**
 * A link with another scheme is still drawn, but a press on it does nothing. A failure to open one
 * ends in the log, as nobody awaits the promise.
 */
const open = (href: string) => {
  if (!SAFE_LINK.test(href)) return;
  openLink(href).catch((error) => logger.warn('[RegistrationErrorView] failed to open a link', error));
};

/**
 * Shared by the lines and the links inside them, so that a link has the size of its sentence. The
 * multiplier of 1 keeps the text from growing with the system's font size.
 */
const LINE = { preset: 'Body/SM', maxFontSizeMultiplier: 1 } as const;

/**
 * The caller's props come last and can replace the defaults, as the heading does with its preset.
 */
const Line = (props: TextViewProps) => <TextView {...LINE} color="error" {...props} />;

const Row = ({ isBullet, segments }: RegistrationErrorRow) => {
  const styles = useStyles();
  // Without a bullet the segments become one string, so an `href` has no effect there.
  if (!isBullet) return <Line>{segments.map(({ text }) => text).join('')}</Line>;
  return (
    <View style={styles.row}>
      <View style={styles.dot} />
      <Line style={styles.fill}>
        {segments.map(({ text, href }, index) =>
          href ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a sentence never change places
            <InlineLinkView key={index} {...LINE} onPress={() => open(href)}>
              {text}
            </InlineLinkView>
          ) : (
            text
          ),
        )}
      </Line>
    </View>
  );
};

type RegistrationErrorViewProps = { content: RegistrationErrorContent; testID?: string };

/** An error under a field of the registration, with the steps that lead out of it. */
export const RegistrationErrorView = ({ content, testID }: RegistrationErrorViewProps) => {
  // `iconTint` is a colour for a prop, not a style. The outer view and the bulleted rows share
  // `row`, which aligns the icon and the dot with the top of their text.
  const styles = useStyles();
  return (
    <View testID={testID} accessibilityLiveRegion="polite" style={styles.row}>
      <IconView icon="AlertTriangle" size={16} tint={styles.iconTint} style={styles.icon} />
      <View style={styles.column}>
        <Line preset="Label/SM">{content.heading}</Line>
        {content.rows.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a text never change places
          <Row key={index} {...row} />
        ))}
      </View>
    </View>
  );
};

/**
 * `column` and `fill` take the width that the icon or the dot leaves, so that long texts wrap
 * beside them.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  iconTint: colors.icon.error,
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  icon: { marginTop: spacing[2], marginEnd: spacing[4] },
  column: { flex: 1, gap: spacing[2] },
  fill: { flex: 1 },
  dot: {
    width: spacing[4],
    height: spacing[4],
    marginTop: spacing[8],
    marginEnd: spacing[8],
    borderRadius: radius.pill,
    backgroundColor: colors.text.error,
  },
}));
