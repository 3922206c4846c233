/*
 * Lays a row of pressable tabs across the track. What a segment shows comes from `renderSegment`,
 * and a press goes back through `select` with the segment's position, so no choice is kept here.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import type { SwitchSliderTab } from './SwitchSliderTab';
import { useTrackStyles } from './switchSliderStyles';

type SegmentsViewProps = {
  tabs: readonly SwitchSliderTab[];
  chosen: number;
  disabled: boolean;
  select: (index: number) => void;
  renderSegment: (tab: SwitchSliderTab, index: number) => ReactNode;
};

/** What keys and screen readers press. It lies over the thumb. */
export const SegmentsView = ({ tabs, chosen, disabled, select, renderSegment }: SegmentsViewProps) => {
  const styles = useTrackStyles();
  // The key is the test id, else the title, else the position, so the ids and titles used as keys
  // have to differ between tabs.
  return (
    <View style={styles.cells}>
      {tabs.map((tab, index) => (
        <Pressable
          key={tab.testId || tab.title || index}
          accessibilityRole="tab"
          accessibilityLabel={tab.accessibilityLabel}
          accessibilityState={{ selected: index === chosen, disabled }}
          disabled={disabled}
          onPress={() => select(index)}
          style={styles.segment}
        >
          {renderSegment(tab, index)}
        </Pressable>
      ))}
    </View>
  );
};
