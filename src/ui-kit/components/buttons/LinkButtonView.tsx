/*
 * Draws a text that is underlined only while it is pressed. The touch area reaches 8 beyond the
 * text on each side, since the text alone is a small target.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '../text/TextView';

type LinkButtonViewProps = { text: string; testID?: string; onPress: () => void };

/** A button that looks like a link. */
export const LinkButtonView = ({ text, testID, onPress }: LinkButtonViewProps) => (
  <Pressable testID={testID} accessibilityRole="button" hitSlop={8} onPress={onPress}>
    {({ pressed }) => (
      <TextView preset="Label/SM" color="primary" underline={pressed}>
        {text}
      </TextView>
    )}
  </Pressable>
);
