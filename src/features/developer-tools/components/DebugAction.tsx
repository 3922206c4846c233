/*
 * Draws a legacy button within DebugOption, which sets the space below it; unless the caller says
 * otherwise, the button is enabled and of the type "Primary".
 */
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import type { LegacyButtonType } from '#/legacy-ui/components/buttons/baseButtonStyles';
import { DebugOption } from './DebugOption';

type DebugActionProps = {
  title: string;
  onPress: () => void;
  type?: LegacyButtonType;
  disabled?: boolean;
  testId?: string;
};

export const DebugAction = ({
  title,
  onPress,
  type = 'Primary',
  disabled = false,
  testId,
}: DebugActionProps) => (
  <DebugOption>
    <BaseButton testID={testId} text={title} buttonType={type} disabled={disabled} onPress={onPress} />
  </DebugOption>
);
