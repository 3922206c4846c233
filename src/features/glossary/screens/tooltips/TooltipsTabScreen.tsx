/*
 * Draws one glossary page as a scroll view: a heading, an optional description, then the entries
 * in order, each with a title and an optional text of its own. The content arrives ready in
 * params, while type only decides how far the heading stands from the top.
 */
import { ScrollView, View } from 'react-native';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { isRTL } from '#/platform/language/layoutDirection';
import { Text } from '#/platform/text/Text';
import { Highlighter } from '../../components/Highlighter';
import type { TooltipContent } from '../../logic/getTooltipContent';
import { TooltipRoute } from '../../logic/TooltipRoute';
import { tooltipsTestIds } from './tooltipsTestIds';

type TooltipsTabScreenProps = { type: TooltipRoute; params: TooltipContent };

const testIds = tooltipsTestIds.tooltipsTabScreen;

/** Everything about one trading term. */
export const TooltipsTabScreen = ({ type, params }: TooltipsTabScreenProps) => {
  const styles = useStyles();
  const { title, description, entries } = params;
  return (
    <ScrollView {...keyboardScrolling} bounces={false} contentContainerStyle={styles.page}>
      <Text
        testID={testIds.title}
        accessibilityRole="header"
        // No tab bar stands between this page and the header.
        style={[styles.heading, type === TooltipRoute.Trending && styles.closeToHeader]}
      >
        {title}
      </Text>
      {description && <Highlighter testID={testIds.description.name} content={description} />}
      <View testID={testIds.entries}>
        {entries.map((entry, index) => (
          <View key={entry.key} style={[styles.entry, index > 0 && styles.divided]}>
            <Text accessibilityRole="header" style={styles.title}>
              {entry.title}
            </Text>
            {entry.description && <Highlighter content={entry.description} />}
          </View>
        ))}
      </View>
    </ScrollView>
  );
};

/**
 * closeToHeader comes after heading in the style array, so for Trending its marginTop of 8
 * replaces 31 while the bottom margin of 16 stays. divided applies from the second entry on and,
 * with the entry's own paddingTop, leaves 24 above the line and 24 below it. In a right-to-left
 * layout paddingEnd adds to the page's own padding, so entries stand 16 + 16 = 32 from the end
 * edge.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, stroke, typeface }, safePaddings }) =>
    ({
      page: { paddingHorizontal: 16, paddingBottom: safePaddings.paddingBottom },
      heading: { ...typeface.title.l, marginTop: 31, marginBottom: 16, color: colors.product.text.strong },
      closeToHeader: { marginTop: 8 },
      entry: { gap: 8, paddingTop: 24, paddingEnd: isRTL ? 16 : 0 },
      divided: {
        marginTop: 24,
        borderTopWidth: stroke.xs,
        borderTopColor: colors.product.stroke.primary,
      },
      title: { ...typeface.title.m, color: colors.product.text.strong },
    }) as const,
);
