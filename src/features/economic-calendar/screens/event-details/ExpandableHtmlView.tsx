import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { HtmlRenderer } from '#/features/content/components/html/HtmlRenderer';
import { Stretching } from '#/platform/animation/Stretching';
import { Pressable } from '#/platform/controls/Pressable';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { spacing } from '#/ui-kit/tokens/layout';
import { eventDetailsTestIds as testIds } from './eventDetailsTestIds';

type ExpandableHtmlViewProps = {
  html: string;
  isExpanded: boolean;
  toggleTitle: string;
  onTogglePress: () => void;
};

const COLLAPSED_LINES = 5;
const MOTION_MS = 100;

/** A text of which the first lines are shown until the user wants the rest. */
export const ExpandableHtmlView = ({
  html,
  isExpanded,
  toggleTitle,
  onTogglePress,
}: ExpandableHtmlViewProps) => {
  const styles = useStyles();
  const [contentHeight, onContentLayout] = useMeasuredHeight();
  const wasExpanded = useRef(isExpanded);
  useEffect(() => {
    wasExpanded.current = isExpanded;
  });
  if (!html) return null;

  const collapsedHeight = styles.lineHeight * COLLAPSED_LINES;
  const isLong = contentHeight > collapsedHeight + 1;
  const fullHeight = contentHeight || collapsedHeight;
  return (
    <View testID={testIds.description}>
      <Stretching
        height={isLong && !isExpanded ? collapsedHeight : fullHeight}
        // Only what the user asks for moves, not what has just been measured.
        duration={isExpanded === wasExpanded.current ? 0 : MOTION_MS}
      >
        {/* The keyboard also reaches links and tables that are cut off. */}
        <View onLayout={onContentLayout} onFocus={isLong && !isExpanded ? onTogglePress : undefined}>
          <HtmlRenderer html={html} preset="Body/SM" style={styles.text} />
        </View>
      </Stretching>
      {isLong && !isExpanded && <LinearGradient {...styles.fade} />}
      {isLong && (
        <Pressable
          testID={testIds.descriptionToggle}
          accessibilityRole="button"
          accessibilityState={{ expanded: isExpanded }}
          hitSlop={spacing[12]}
          onPress={onTogglePress}
          style={styles.toggle}
        >
          <TextView preset="Body/SM" weight="bold">
            {toggleTitle}
          </TextView>
        </Pressable>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, typeface }, fontScale }) => {
  const lineHeight = typeface.body.sm.lineHeight * fontScale;
  const fadeHeight = 2 * lineHeight;
  const { primary } = colors.surface;
  return {
    lineHeight,
    // Without the room above its first part.
    text: { marginTop: -spacing[8] },
    // Downwards and gone before the edge, because that may cut through a line of a list or a table.
    fade: {
      colors: [`${primary}00`, primary] as const,
      locations: [0, 0.8] as const,
      // A little farther than the text, which would else shine through where its edge is on half a pixel.
      style: { height: fadeHeight + 1, marginTop: -fadeHeight, marginBottom: -1, pointerEvents: 'none' },
    },
    toggle: { alignSelf: 'flex-start' },
  };
});
