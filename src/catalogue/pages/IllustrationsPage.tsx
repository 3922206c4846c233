/*
 * Draws the entries of the illustration registry in pairs, one tile on the light theme's surface
 * and one on the dark theme's. The registry keys are narrowed to one name per pair, and the dark
 * tile then looks up its partner by swapping "Light" for "Dark" in the name. A registry entry may
 * be a component or an image source, and Entry decides which way to draw it.
 */
import { Image, type ImageSourcePropType, View } from 'react-native';
import type { IllustrationProps } from '#/legacy-ui/illustrations/Illustration';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { Section } from '../Sections';

type Name = keyof typeof illustrationRegistry;

const NAMES = Object.keys(illustrationRegistry) as Name[];
/**
 * A pair listed here is stacked in a column instead of sharing a row.
 */
const WIDE: Name[] = ['StopLossLight', 'TakeProfitLight', 'OnboardingNotificationBanner'];

/**
 * Replaces the first match of `from` and returns the result only if the registry has it. A name
 * without `from` is left unchanged and so finds itself: 'OnboardingSuccessImage' from 'Light' to
 * 'Dark' gives 'OnboardingSuccessImage'.
 */
const findVariant = (name: Name, from: string, to: string) => {
  const variant = name.replace(from, to);
  return NAMES.find((other) => other === variant);
};

/** The light entry of each pair, and the entries that have no other. */
const FIRST_OF_PAIR = NAMES.filter((name) => !name.includes('Dark') || !findVariant(name, 'Dark', 'Light'));

/**
 * Sizes for image entries; one that is not listed gets 64 by 64. Components are drawn without
 * them.
 */
const IMAGE_SIZES: Partial<Record<Name, { width: number; height: number }>> = {
  OnboardingNotificationBanner: { width: 343, height: 200 },
  OnboardingPendingImage: { width: 80, height: 80 },
  OnboardingSuccessImage: { width: 80, height: 80 },
  SmartAppRatingImage: { width: 80, height: 80 },
};

/**
 * Tells components from image sources by typeof alone. A component wrapped in memo is an object,
 * so it would fall through to Image.
 */
const isDrawing = (entry: unknown): entry is React.ComponentType<IllustrationProps> =>
  typeof entry === 'function';

const Entry = ({ name }: { name: Name }) => {
  const Drawing: unknown = illustrationRegistry[name];
  if (isDrawing(Drawing)) return <Drawing />;
  return (
    <Image
      source={Drawing as ImageSourcePropType}
      style={IMAGE_SIZES[name] ?? { width: 64, height: 64 }}
      resizeMode="contain"
    />
  );
};

/**
 * The ground colour comes from a fixed theme chosen by `dark`, so both grounds show side by side
 * whichever theme useStyles works with.
 */
const Tile = ({ name, dark }: { name: Name; dark: boolean }) => {
  const styles = useStyles();
  const { colors } = dark ? darkTheme : lightTheme;
  return (
    <View style={[styles.tile, WIDE.includes(name) && styles.wideTile]}>
      <View style={[styles.ground, { backgroundColor: colors.surface.primary }]}>
        <Entry name={name} />
      </View>
      <TextView preset="Body/XXS" color="secondary" align="center">
        {name}
      </TextView>
    </View>
  );
};

/**
 * The title counts all registry entries, not pairs. Where a "Light" name has no dark partner, `??
 * name` draws the same entry on both grounds.
 */
export const IllustrationsPage = () => {
  const styles = useStyles();
  return (
    <Section title={`All ${NAMES.length}`}>
      {FIRST_OF_PAIR.map((name) => (
        <View key={name} style={[styles.pair, WIDE.includes(name) && styles.widePair]}>
          <Tile name={name} dark={false} />
          <Tile name={findVariant(name, 'Light', 'Dark') ?? name} dark />
        </View>
      ))}
    </Section>
  );
};

/**
 * Declared below the components that call it, which works because they run only after the whole
 * module has been evaluated.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  pair: { flexDirection: 'row', gap: spacing[8] },
  widePair: { flexDirection: 'column' },
  tile: { flex: 1, gap: spacing[4] },
  wideTile: { flex: 0, flexBasis: 'auto' },
  ground: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: spacing[8],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.md,
    overflow: 'hidden',
  },
}));
