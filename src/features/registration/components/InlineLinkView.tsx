import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';

type InlineLinkViewProps = TextViewProps & { onPress: () => void };

/** A link in the middle of a sentence. */
export const InlineLinkView = (props: InlineLinkViewProps) => (
  <TextView color="primary" accessibilityRole="link" {...props} />
);
