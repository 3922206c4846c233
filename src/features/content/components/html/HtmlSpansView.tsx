/*
 * Draws a run of spans as one selectable text, so that they flow and wrap together. Spans without
 * marks go in as bare strings, and the others become nested texts with their own style and, for
 * links, their own press handling.
 */
import type { TextProps, TextStyle } from 'react-native';
import { keepWhole } from '#/platform/text/cutRunaway';
import { Text } from '#/platform/text/Text';
import { usePressedLook } from '#/ui-kit/components/text/usePressedLook';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HtmlSpan } from '../../logic/html/HtmlBlock';
import { getLinkProps } from './getLinkProps';

const SpanView = ({ text, marks: { isBold, isItalic, isUnderlined, isStruck, link } }: HtmlSpan) => {
  const styles = useStyles();
  // Links get the same underline as underlined text. The press handlers are split off, because
  // only a link may use them.
  const { textDecorationLine, ...press } = usePressedLook(!!(isUnderlined || link));
  // Both decorations share one style property, so they are joined: a span that is underlined and
  // struck needs both words in one string. With neither, the result is empty and 'none' is used
  // below.
  const lines = [textDecorationLine, isStruck && 'line-through'].filter(Boolean).join(' ');
  return (
    <Text
      {...(link && { ...press, ...getLinkProps(link) })}
      style={[
        { textDecorationLine: (lines || 'none') as TextStyle['textDecorationLine'] },
        isBold && styles.bold,
        isItalic && styles.italic,
        link && styles.link,
      ]}
    >
      {keepWhole(text)}
    </Text>
  );
};

/** One text, made of parts that look different. */
export const HtmlSpansView = ({ spans, ...props }: TextProps & { spans: readonly HtmlSpan[] }) => (
  <Text selectable {...props}>
    {spans.map((span, index) =>
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change places
      Object.values(span.marks).some(Boolean) ? <SpanView key={index} {...span} /> : span.text,
    )}
  </Text>
);

const useStyles = makeStyles(({ theme: { colors } }) => ({
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  link: { color: colors.text.brand.default },
}));
