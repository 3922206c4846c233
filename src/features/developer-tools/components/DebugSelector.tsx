import { observer } from 'mobx-react-lite';
import { DebugOption } from './DebugOption';
import { DebugToggle } from './DebugToggle';

type DebugSelectorProps = {
  testId: string;
  options: readonly { label: string; value: string }[];
  value: string;
  onChange: (value: string) => void;
};

/** One choice of several. The present one cannot be switched off, only another one on. */
export const DebugSelector = observer(({ testId, options, value: chosen, onChange }: DebugSelectorProps) => (
  <DebugOption>
    {options.map(({ label, value }) => (
      <DebugToggle
        key={value}
        testId={`${testId}-${value}`}
        title={label}
        value={value === chosen}
        disabled={value === chosen}
        onChange={() => onChange(value)}
      />
    ))}
  </DebugOption>
));
