import { StyleSheet } from 'react-native';
import { BaseSwitch } from '#/legacy-ui/components/sections/BaseSwitch';
import { Pressable } from '#/platform/controls/Pressable';
import { DebugOption } from './DebugOption';

type DebugToggleProps = {
  title: string;
  value: boolean | undefined;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  testId?: string;
};

/** The names of flags are long, and have no spaces at which a line could end. */
const allowBreaks = (title: string): string => title.replaceAll('_', '_\u200b');

/** A switch whose whole row can be pressed. Keys and screen readers find the switch alone. */
export const DebugToggle = ({
  title,
  value = false,
  onChange,
  disabled = false,
  testId,
}: DebugToggleProps) => (
  <DebugOption>
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={styles.row}
    >
      <BaseSwitch
        testId={testId}
        title={allowBreaks(title)}
        accessibilityLabel={title}
        value={value}
        onValueChange={onChange}
        disabled={disabled}
        numberOfLines={2}
        adjustsFontSizeToFit
        textStyle={styles.title}
      />
    </Pressable>
  </DebugOption>
);

const styles = StyleSheet.create({
  row: { minHeight: 44, justifyContent: 'center' },
  title: { fontSize: 13 },
});
