import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';

type InlineLinkViewProps = TextViewProps & { onPress: () => void };

/** A link in the middle of a sentence. */
export const InlineLinkView = ({ onPress, ...props }: InlineLinkViewProps) => {
  // In browsers Enter presses only links that have an address of their own.
  const keys: object = { onKeyDown: ({ key }: { key: string }) => key === 'Enter' && onPress() };
  return <TextView {...keys} color="primary" accessibilityRole="link" onPress={onPress} {...props} />;
};
