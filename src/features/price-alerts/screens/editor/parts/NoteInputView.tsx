/*
 * Wraps the clearable input for the alert's note, passing the value store and the character limit
 * through and fixing the keyboard's behaviour. The done key leaves focus where it is and calls
 * onFinishEditing, so it is the caller who decides where the user goes next.
 */
import type { ComponentProps } from 'react';
import { ClearableHighlightInput } from '#/features/instruments/components/ClearableHighlightInput';
import { useStrings } from '#/localisation/useStrings';
import { getFontScale } from '#/platform/text/fontScale';

type NoteInputViewProps = Pick<
  ComponentProps<typeof ClearableHighlightInput>,
  'maximumCharacters' | 'onFocus' | 'valueStore'
> & { onFinishEditing: () => void; disabled: boolean };

/**
 * Grows with the user's font scale: at 1.5 the least height is 60.
 */
const HEIGHT = 40;

/** What the user wants to remember with the alert. */
export const NoteInputView = ({ onFinishEditing, disabled, ...props }: NoteInputViewProps) => (
  <ClearableHighlightInput
    {...props}
    placeholder={useStrings().priceAlerts.note.placeholder}
    showCharacterCount
    editable={!disabled}
    returnKeyType="done"
    submitBehavior="submit"
    onSubmitEditing={onFinishEditing}
    styleContainer={{ minHeight: HEIGHT * getFontScale() }}
  />
);
