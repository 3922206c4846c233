/*
 * Clips its children to two rows and offers a button to show the rest. The full height of the
 * children is measured on layout and decides two things: whether the button appears at all, and
 * how far the clip opens. Both the chip height and the row gap are exported, as the two-row limit
 * holds only if the children are laid out with them.
 */
import { type PropsWithChildren, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { Appearing } from '#/platform/animation/Appearing';
import { Transitioning } from '#/platform/animation/Transitioning';
import { Pressable } from '#/platform/controls/Pressable';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { getFontScale } from '#/platform/text/fontScale';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { searchScreenTestIds } from '../searchScreenTestIds';

type CollapsibleHistoryViewProps = PropsWithChildren<{ onPressSeeMore?: (expanded: boolean) => void }>;

export const HISTORY_ROW_GAP = 12;

/** Chips grow with the user's text size. */
export const getHistoryChipHeight = (): number => Math.ceil(24 * Math.max(1, getFontScale()));

const testIds = searchScreenTestIds.collapsableHistory;

/** Shows two rows of chips, and the rest when asked. */
export const CollapsibleHistoryView = ({ children, onPressSeeMore }: CollapsibleHistoryViewProps) => {
  const { seeLess, seeMore } = useStrings().searchScreenRedesign;
  const [expanded, setExpanded] = useState(false);
  // Zero until the first layout, so the button stays hidden at first. The inner view is measured,
  // not the clip, which gives the full height even while collapsed.
  const [height, setHeight] = useState(0);
  // At font scale 1 this is 2 × 24 + 12 = 60; at 1.3 a chip is 32 high and the limit 76. Three
  // rows at scale 1 measure 96, so the button appears.
  const twoRowHeight = 2 * getHistoryChipHeight() + HISTORY_ROW_GAP;

  const toggle = () => {
    setExpanded(!expanded);
    // Gets the new state, the same value as was just set, since expanded still holds the old one
    // in this call.
    onPressSeeMore?.(!expanded);
  };

  return (
    <View testID={testIds.main} style={styles.block}>
      <Transitioning
        property="maxHeight"
        style={[styles.clip, { maxHeight: expanded ? height : twoRowHeight }]}
      >
        <View testID={testIds.view} onLayout={whenLaidOut((layout) => setHeight(Math.round(layout.height)))}>
          {children}
        </View>
      </Transitioning>
      <Appearing isShown={height > twoRowHeight}>
        <Pressable
          accessibilityRole="button"
          aria-expanded={expanded}
          hitSlop={TOUCH_MARGIN}
          onPress={toggle}
          style={({ pressed }) => [styles.toggle, pressed && styles.pressed]}
        >
          <Transitioning
            property="transform"
            style={{ transform: [{ rotate: expanded ? '90deg' : '-90deg' }] }}
          >
            <IconView icon="ArrowLeft" size={16} />
          </Transitioning>
          <TextView preset="Label/XS">{expanded ? seeLess : seeMore}</TextView>
        </Pressable>
      </Appearing>
    </View>
  );
};

const TOUCH_MARGIN = { top: 8, bottom: 16 };

const styles = StyleSheet.create({
  block: { gap: spacing[12] },
  clip: { overflow: 'hidden' },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing[4] },
  pressed: { opacity: 0.8 },
});
