/*
 * Turns an HTML string into a flat column of native views. readHtml gives a list of blocks,
 * BlockView draws what stands to the left of each one, such as a quotation line, an indent and a
 * marker, and ContentView draws the block itself by its type. Nesting shows only through each
 * block's depth, so no view is drawn inside another block's view.
 */
import { useMemo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '#/platform/text/Text';
import { getTypefaceForPreset, type TextPreset } from '#/ui-kit/components/text/textStyles';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HtmlBlock } from '../../logic/html/HtmlBlock';
import { readHtml } from '../../logic/html/readHtml';
import { HtmlPictureView } from './HtmlPictureView';
import { HtmlSpansView } from './HtmlSpansView';
import { HtmlTableView } from './HtmlTableView';

type HtmlRendererProps = {
  html: string;
  /** Of the running text. */
  preset?: TextPreset;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/**
 * Caps the indent, so that deeply nested lists leave room for their text on a narrow screen.
 */
const MOST_STEPS = 5;

const ContentView = ({ block, preset }: { block: HtmlBlock; preset: TextPreset }) => {
  const styles = useStyles();
  switch (block.type) {
    case 'picture':
      return <HtmlPictureView uri={block.uri} label={block.label} ratio={block.ratio} />;
    case 'table':
      return <HtmlTableView rows={block.rows} />;
    case 'rule':
      return <View style={styles.rule} />;
    // Only text blocks are left here, which is why look and spans can be read.
    default: {
      const { look, spans } = block;
      if (look === 'body') return <HtmlSpansView spans={spans} style={styles.getText(preset)} />;
      if (look === 'caption') return <HtmlSpansView spans={spans} style={styles.caption} />;
      // Headings move down one level: the second character of 'h2' is 2, which gives level 3. The
      // type object lets the attribute be spread without a check against the props of the text.
      const level: object = { 'aria-level': Number(look[1]) + 1 };
      // Looks are compared as strings, so 'h1' and 'h2' come before 'h3' and get the larger
      // preset, and 'h3' to 'h6' share the smaller one.
      return (
        <HtmlSpansView
          {...level}
          accessibilityRole="header"
          spans={spans}
          style={styles.getText(look < 'h3' ? 'Subheading/LG' : 'Subheading/MD')}
        />
      );
    }
  }
};

const BlockView = ({ block, preset }: { block: HtmlBlock; preset: TextPreset }) => {
  const styles = useStyles();
  const { depth, marker, isQuoted } = block;
  // In a row from left to right: line, indent, marker, content. At depth 1 there is a marker but
  // no indent, since the marker's own width makes the first step. At depth 3 two steps come before
  // it.
  return (
    <View style={[styles.block, depth > 0 && styles.item]}>
      {isQuoted && <View style={styles.quoteLine} />}
      {depth > 1 && <View style={styles.getSteps(depth - 1)} />}
      {depth > 0 && <Text style={[styles.getText(preset), styles.marker]}>{marker}</Text>}
      <View style={styles.content}>
        <ContentView block={block} preset={preset} />
      </View>
    </View>
  );
};

/**
 * Draws HTML from outside with the app's own texts and views. It stands left to right in every language, as its
 * authors write.
 */
export const HtmlRenderer = ({ html, preset = 'Body/MD', testID, style }: HtmlRendererProps) => {
  // Parsing is repeated only when the HTML changes, not on each render.
  const blocks = useMemo(() => readHtml(html), [html]);
  return (
    <View testID={testID} style={[{ direction: 'ltr' }, style]}>
      {blocks.map((block, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of an article never change places
        <BlockView key={index} block={block} preset={preset} />
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing, stroke, typeface }, fontScale }) => {
  // Grows with the user's font size, so markers and indents keep their proportion to the text.
  const step = spacing[24] * fontScale;
  const getText = (preset: TextPreset) =>
    ({
      ...getTypefaceForPreset(typeface, preset).style,
      writingDirection: 'ltr',
      color: colors.text.primary,
    }) as const;
  return {
    getText,
    caption: { ...getText('Body/XS'), color: colors.text.secondary },
    // Half of the room between two parts. So the line beside a quotation has no gaps.
    block: { flexDirection: 'row', paddingVertical: spacing[8] },
    item: { paddingVertical: spacing[4] },
    content: { flex: 1 },
    // Depth 8 asks for 7 steps and gets 5, the same as depth 6.
    getSteps: (count: number) => ({ width: Math.min(count, MOST_STEPS) * step }),
    marker: { minWidth: step },
    quoteLine: {
      width: stroke.md,
      marginVertical: -spacing[8],
      marginRight: spacing[12],
      backgroundColor: colors.stroke.secondary,
    },
    rule: { height: stroke.xs, backgroundColor: colors.stroke.secondary },
  };
});
