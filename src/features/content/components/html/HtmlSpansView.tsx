import type { TextProps } from 'react-native';
import { Text } from '#/platform/text/Text';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HtmlMarks, HtmlSpan } from '../../logic/html/HtmlBlock';
import { getLinkProps } from './getLinkProps';

const getDecoration = ({ isUnderlined, isStruck, link }: HtmlMarks) => {
  const isLined = isUnderlined || link;
  if (isStruck) return isLined ? 'underline line-through' : 'line-through';
  return isLined ? 'underline' : 'none';
};

/** One text, made of parts that look different. */
export const HtmlSpansView = ({ spans, ...props }: TextProps & { spans: readonly HtmlSpan[] }) => {
  const styles = useStyles();
  return (
    <Text selectable {...props}>
      {spans.map(({ text, marks }, index) => {
        const { isBold, isItalic, link } = marks;
        if (!Object.values(marks).some(Boolean)) return text;
        return (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change places
            key={index}
            {...(link && getLinkProps(link))}
            style={[
              { textDecorationLine: getDecoration(marks) },
              isBold && styles.bold,
              isItalic && styles.italic,
              link && styles.link,
            ]}
          >
            {text}
          </Text>
        );
      })}
    </Text>
  );
};

const useStyles = makeStyles(({ theme: { colors } }) => ({
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  link: { color: colors.text.brand.default },
}));
