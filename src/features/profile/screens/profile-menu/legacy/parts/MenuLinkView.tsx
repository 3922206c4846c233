import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';

type MenuLinkViewProps = { text: string; onPress: () => void; testID?: string; isQuiet?: boolean };

export const MenuLinkView = ({ isQuiet = false, ...link }: MenuLinkViewProps) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <TextTouchable {...link} containerStyle={styles.link} textStyles={isQuiet ? styles.quiet : styles.text} />
  );
};

const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    // The link's touch area reaches this far by itself. Any closer, and it would take its neighbour's taps.
    link: { marginVertical: 12 },
    text: { ...typeface.label.l, textAlign: 'left', color: product.text.primary },
    quiet: { ...typeface.body.m, textAlign: 'left', color: product.text.tertiary },
  }) as const;
