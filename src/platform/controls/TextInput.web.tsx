import { type Ref, useImperativeHandle, useLayoutEffect, useReducer, useRef } from 'react';
import {
  TextInput as RNTextInput,
  type TextInputChangeEvent,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
} from 'react-native';
import { getTextScale, toBrowserTextStyle } from '#/platform/text/browserTextStyle';
import { getAutofillToken } from './autofillTokens';

type Field = HTMLInputElement;

// Not a style sheet's: the rule that the page has for everything in focus would win over it.
const INPUT_STYLE: object = {
  // The field around an input shows the focus.
  outlineStyle: 'none',
  textOverflow: 'ellipsis',
  // Browsers paint over what they fill in. This change of colour never begins.
  transitionProperty: 'background-color',
  transitionDelay: '1000000s',
};

/** An input of several lines grows with its text. */
const MULTILINE_STYLE: object = { fieldSizing: 'content' };

const LEFT_TO_RIGHT_MARK = '\u200E';

/** Fields for e-mail addresses have no caret to read or move. */
const getCaret = ({ selectionEnd, value }: Field): number => selectionEnd ?? value.length;

/** What follows, since a text also changes before the caret. */
const getSelection = (field: Field) => ({
  afterStart: field.value.slice(field.selectionStart ?? getCaret(field)),
  afterEnd: field.value.slice(getCaret(field)),
});

/** Before the same letters and digits, though the signs that grouped them may have gone. */
const findCaret = (text: string, after: string): number => {
  const left = [...after].filter((sign) => /[\p{L}\p{N}]/u.test(sign) || text.includes(sign)).join('');
  return Math.max(0, text.length - left.length);
};

const moveCaret = (field: Field, start: number, end = start): void => {
  if (field.selectionEnd !== null) field.setSelectionRange(start, end);
};

/**
 * Keeps the caret and what is selected when the owner changes the text at a key or as the field is entered, or
 * refuses what was typed. Browsers would move the caret to the end, and a number typed after the Tab key would stand
 * behind the old one.
 */
const useSteadyCaret = (field: { current: Field | null }) => {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const last = useRef<{ text: string } & ReturnType<typeof getSelection>>(undefined);

  useLayoutEffect(() => {
    const { current } = field;
    if (current && last.current && current.value !== last.current.text) {
      const { afterStart, afterEnd } = last.current;
      moveCaret(current, findCaret(current.value, afterStart), findCaret(current.value, afterEnd));
    }
    last.current = undefined;
  });

  return (target: Field) => {
    last.current = { text: target.value, ...getSelection(target) };
    redraw();
  };
};

/** The platform's text input, as phones draw it. */
export const TextInput = ({
  ref,
  value,
  style,
  cursorColor,
  selectionColor,
  keyboardAppearance,
  autoComplete,
  textContentType,
  passwordRules,
  selectTextOnFocus,
  onChange,
  onFocus,
  ...props
}: TextInputProps & { ref?: Ref<TextInputInstance> }) => {
  const field = useRef<Field>(null);
  const keepCaret = useSteadyCaret(field);
  const caretColor = cursorColor ?? selectionColor;

  useImperativeHandle(ref, () => {
    const setSelection = (start: number, end: number) => moveCaret(field.current!, start, end);
    return Object.assign(field.current!, { setSelection }) as object as TextInputInstance;
  }, []);

  useLayoutEffect(() => {
    if (passwordRules) field.current?.setAttribute('passwordrules', passwordRules);
  }, [passwordRules]);

  const handleChange = (event: TextInputChangeEvent) => {
    const target = event.target as object as Field;
    const end = getCaret(target);
    Object.assign(event.nativeEvent, { selection: { start: end, end } });
    keepCaret(target);
    onChange?.(event);
  };

  // At once, or the next key would find nothing selected.
  const select = () => field.current?.select();
  // On phones a field that takes no keys takes no focus either. Here, one that began to take them amid a number would
  // miss its first digits.
  const refusalProps: object = {
    focusable: false,
    onMouseDown: (event: MouseEvent) => event.preventDefault(),
  };
  // A press would place the caret after the focus.
  const selectionProps: object = selectTextOnFocus
    ? {
        onMouseDown: (event: MouseEvent) => {
          event.preventDefault();
          field.current?.focus();
          select();
        },
      }
    : {};

  // A browser takes the direction from the element. Without the mark, people copy and password managers store what
  // was typed and nothing else.
  const isMarked = value?.startsWith(LEFT_TO_RIGHT_MARK);
  const direction: object = isMarked ? { dir: 'ltr' } : {};

  return (
    <RNTextInput
      {...props}
      {...direction}
      {...(props.editable === false ? refusalProps : selectionProps)}
      ref={field as object as Ref<TextInputInstance>}
      value={isMarked ? value?.slice(LEFT_TO_RIGHT_MARK.length) : value}
      autoComplete={getAutofillToken(autoComplete, textContentType)}
      onChange={handleChange}
      onFocus={(event) => {
        if (selectTextOnFocus) select();
        keepCaret(event.target as object as Field);
        onFocus?.(event);
      }}
      style={[
        INPUT_STYLE,
        props.multiline && MULTILINE_STYLE,
        keyboardAppearance ? ({ colorScheme: keyboardAppearance } as TextStyle) : undefined,
        caretColor ? ({ caretColor } as TextStyle) : undefined,
        toBrowserTextStyle(style, getTextScale(props)),
      ]}
    />
  );
};
