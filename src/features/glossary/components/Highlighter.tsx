import type { StyleProp, TextStyle } from 'react-native';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { weight } from '#/ui-kit/tokens/typography';

/** Opens and closes what is shown in bold. */
const ASTERISK = '*';

type HighlighterProps = { content: string; testID?: string; textStyles?: StyleProp<TextStyle> };

/** A text with parts in bold. */
export const Highlighter = ({ content, testID = '', textStyles }: HighlighterProps) => {
  const { colors, typeface } = useTheme().theme;
  const { strong, subdued } = colors.product.text;
  const [plain, ...parts] = content.split(ASTERISK);
  return (
    <Text {...testProps(testID)} style={[typeface.body.l, { color: subdued }, textStyles]}>
      {plain}
      {parts.map((part, index) =>
        index % 2 === 0 ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have nothing else
            key={index}
            {...testProps(testID && `${testID}.highlighted`)}
            style={{ fontWeight: weight.bold, color: strong }}
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Text>
  );
};
