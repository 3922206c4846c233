import { isRTL } from '#/platform/language/layoutDirection';
import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';

// Where the layout is mirrored, so are the sides of an alignment.
const ALIGN = isRTL ? 'right' : 'left';
const LEFT_TO_RIGHT = { writingDirection: 'ltr' } as const;

/** What the authors of the news write, which stands left to right in every language. */
export const ArticleTextView = ({ style, ...props }: TextViewProps) => (
  <TextView align={ALIGN} {...props} style={[LEFT_TO_RIGHT, style]} />
);
