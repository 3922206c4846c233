import type { ComponentProps } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type WidgetLinkViewProps = Pick<ComponentProps<typeof TextView>, 'color'> & {
  text: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** A short text in a widget that leads on. */
export const WidgetLinkView = ({ text, color, onPress, style, testID }: WidgetLinkViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="link"
      hitSlop={styles.slop}
      onPress={onPress}
      style={({ pressed }) => [styles.link, style, pressed && styles.pressed]}
    >
      <TextView preset="Label/XS" color={color}>
        {text}
      </TextView>
    </Pressable>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  slop: spacing[8],
  link: { minHeight: spacing[32], justifyContent: 'center' },
  pressed: { opacity: 0.7 },
}));
