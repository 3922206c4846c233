import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import type { TextInputProps } from 'react-native';
import { dismissKeyboard } from './dismissKeyboard';
import { findFieldBeside } from './keyboardFields';

type FieldProps = {
  /** Called before the focus goes on. False keeps it. */
  onBeforeAdvance?: () => boolean | undefined;
  /** A text field. */
  children: ReactElement<TextInputProps>;
};

const Field = ({ children }: FieldProps) => children;

const isField = (child: ReactNode): child is ReactElement<FieldProps> =>
  isValidElement(child) && child.type === Field;

type KeyboardFlowProps = { onSubmit: () => void; children: ReactNode };

/**
 * The keyboard's own key leads from one field to the next, and from the last one it submits. Only its direct
 * children count.
 */
export const KeyboardFlow = ({ onSubmit, children }: KeyboardFlowProps) => {
  const all = Children.toArray(children);
  const last = all.findLastIndex(isField);
  return all.map((child, index) => {
    if (!isField(child)) return child;
    const { onBeforeAdvance, children: input } = child.props;
    const advance = () => {
      if (onBeforeAdvance?.() !== false) findFieldBeside(1)?.focus();
    };
    // Not by the field itself: in a browser it would give up the focus after `onSubmit` has led back to a mistake.
    const submit = () => {
      dismissKeyboard();
      onSubmit();
    };
    const isLast = index === last;
    return cloneElement(input, {
      key: child.key,
      returnKeyType: isLast ? 'done' : 'next',
      submitBehavior: 'submit',
      onSubmitEditing: isLast ? submit : advance,
    });
  });
};

KeyboardFlow.Field = Field;
