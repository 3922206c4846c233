import { Switch as PlatformSwitch, type SwitchProps } from 'react-native';
import { monitoring } from '#/platform/services/monitoring';

/** The platform's switch. Monitoring notices presses by itself, and a switch has none. */
export const Switch = ({ onValueChange, ...props }: SwitchProps) => (
  <PlatformSwitch
    {...props}
    onValueChange={(value) => {
      monitoring.addAction(props.accessibilityLabel ?? 'Switch', undefined, 'tap');
      onValueChange?.(value);
    }}
  />
);
