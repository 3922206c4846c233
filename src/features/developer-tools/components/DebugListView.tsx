/*
 * Shows strings as pressable rows in a scrolling panel, with a title above and a button to clear
 * them below. It keeps no state: the parent owns the strings and decides what pressing and
 * clearing do. As an observer it also draws again when an observable array is changed in place.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { DebugOption } from './DebugOption';
import { useConsoleStyles } from './useConsoleStyles';

type DebugListViewProps = {
  title: string;
  data: readonly string[];
  /**
   * Gets the text and not its position, so two equal messages cannot be told apart by the parent.
   */
  onPressItem: (item: string) => void;
  onClear: () => void;
};

export const DebugListView = observer(({ title, data, onPressItem, onClear }: DebugListViewProps) => {
  const consoleStyles = useConsoleStyles();
  return (
    <DebugOption>
      <Text style={consoleStyles.label}>{title}:</Text>
      <ScrollView {...keyboardScrolling} nestedScrollEnabled style={[consoleStyles.panel, styles.list]}>
        {data.map((item, index) => (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: the list only grows, and two messages can be the same
            key={index}
            accessibilityRole="button"
            onPress={() => onPressItem(item)}
            style={({ pressed }) => pressed && consoleStyles.pressed}
          >
            <Text style={consoleStyles.text}>{item}</Text>
          </Pressable>
        ))}
      </ScrollView>
      <View style={styles.end}>
        <TextTouchable text="Clear" textStyles={consoleStyles.label} onPress={onClear} />
      </View>
    </DebugOption>
  );
});

/**
 * The greatest height makes a long list scroll within its panel, and the smallest keeps an empty
 * panel visible.
 */
const styles = StyleSheet.create({
  list: { minHeight: 30, maxHeight: 300 },
  end: { alignItems: 'center', paddingVertical: 12 },
});
