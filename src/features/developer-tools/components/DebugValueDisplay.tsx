/*
 * Shows a name and, in a panel below it, a value. With onPress the panel becomes a button whose
 * accessibility label joins both; without it the panel is plain text.
 */
import { observer } from 'mobx-react-lite';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { type Derived, resolveDerived } from '#/state/Derived';
import { DebugOption } from './DebugOption';
import { useConsoleStyles } from './useConsoleStyles';

type DebugValueDisplayProps = {
  name: string;
  value: Derived<string | undefined>;
  onPress?: () => void;
};

export const DebugValueDisplay = observer(({ name, value, onPress }: DebugValueDisplayProps) => {
  const styles = useConsoleStyles();
  // Resolved while the observer draws, so that observables read on the way are followed and a
  // change of them draws the text again.
  const text = resolveDerived(value);
  return (
    <DebugOption>
      <Text style={styles.label}>{name}:</Text>
      {onPress ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${name}: ${text ?? ''}`}
          onPress={onPress}
          style={({ pressed }) => [styles.panel, pressed && styles.pressed]}
        >
          <Text style={styles.text}>{text}</Text>
        </Pressable>
      ) : (
        <Text style={[styles.panel, styles.text]}>{text}</Text>
      )}
    </DebugOption>
  );
});
