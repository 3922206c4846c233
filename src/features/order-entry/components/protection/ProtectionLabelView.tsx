/*
 * Splits a label into words that wrap like text, and ties the last word to the information icon in
 * a row of its own, so that the two move to a new line together. The whole is one button, which a
 * screen reader announces by the full label.
 */
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ProtectionLabelViewProps = {
  label: string;
  onPress: () => void;
  testID: string;
  /** Of the first word. */
  wordTestID: string;
};

/** The name of a protection, which explains it when pressed. Its icon never stands alone on a line. */
export const ProtectionLabelView = ({ label, onPress, testID, wordTestID }: ProtectionLabelViewProps) => {
  const styles = useStyles();
  // "Stop loss" gives "Stop" and "loss": the first gets `wordTestID`, the second goes next to the
  // icon. A label of one word is both first and last. Even an empty label splits into one empty
  // word, so the last word exists.
  const words = label.trim().split(/\s+/);
  const write = (word: string) => (
    <TextView key={word} testID={word === words[0] ? wordTestID : undefined} preset="Label/MD">
      {word}
    </TextView>
  );
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={styles.slop}
      onPress={onPress}
      style={({ pressed }) => [styles.label, pressed && styles.pressed]}
    >
      {words.slice(0, -1).map(write)}
      <View style={styles.end}>
        {write(words.at(-1)!)}
        <IconView icon="Information" size={12} tint={styles.iconColor} />
      </View>
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  label: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[4] },
  end: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  pressed: { opacity: 0.5 },
  slop: { top: spacing[12], bottom: spacing[12] },
}));
