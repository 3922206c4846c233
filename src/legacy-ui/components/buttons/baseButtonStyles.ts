/*
 * Turns a button type, a size and a text into the full set of styles for a legacy button. The type
 * picks a look from a table of functions over the theme's colours, and the look is then worked out
 * once at rest and once pressed. Size and text decide padding and font through the theme's
 * measures. The disabled and selected entries stand beside these for the component to lay over
 * them.
 */
import {
  getButtonFontStyle,
  getButtonPadding,
  getColorFromColorState,
  type LegacyButtonSize,
} from '#/legacy-ui/theme/buttonMeasures';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';

export type LegacyButtonType =
  | 'Primary'
  | 'Secondary'
  | 'Destructive'
  | 'Success'
  | 'Outline'
  | 'Link'
  | 'Selected'
  | 'Notification'
  | 'PrimaryOnBlue'
  | 'SecondaryOnBlue'
  | 'LinkOnBlue';

type ColorPair = { default: string; hover: string };
/**
 * A missing `background` or `border` means that the style sets no such colour at all, which
 * differs from a transparent one.
 */
type Look = { text: string; background?: ColorPair; border?: ColorPair };

/**
 * Keeps the hover colour and drops the default, so the ground appears only under a press.
 */
const transparentUntilPressed = ({ hover }: ColorPair): ColorPair => ({ default: 'transparent', hover });

/**
 * Functions rather than finished colours, so each look is read from the theme in use. The Record
 * type makes the compiler ask for an entry whenever a type is added.
 */
const LOOKS: Record<LegacyButtonType, (colors: LegacyTheme['colors']) => Look> = {
  Primary: ({ product: { button } }) => ({ text: button.text.strong, background: button.primary }),
  Secondary: ({ product: { button } }) => ({ text: button.text.subdued, background: button.secondary }),
  Destructive: ({ product: { button } }) => ({ text: button.text.strong, background: button.destructive }),
  Success: ({ product: { button } }) => ({ text: button.text.strong, background: button.success }),
  Outline: ({ product: { button } }) => ({
    text: button.text.subdued,
    background: transparentUntilPressed(button.secondary),
    border: button.outline,
  }),
  Link: ({ product: { button } }) => ({
    text: button.text.subdued,
    background: transparentUntilPressed(button.secondary),
  }),
  // The same look as Secondary. What tells a selected button apart is in the
  // `buttonStyleSelected…` and `textStyleSelected…` entries below.
  Selected: ({ product: { button } }) => ({ text: button.text.subdued, background: button.secondary }),
  Notification: ({ product: { button, feedBack } }) => ({
    text: feedBack.text.strong,
    border: { default: feedBack.button.outLine, hover: button.outline.hover },
  }),
  PrimaryOnBlue: ({ common, product: { button } }) => ({
    text: common.darkGrey,
    background: button.primaryOnBlue,
  }),
  SecondaryOnBlue: ({ product: { button } }) => ({
    text: button.text.primaryOnBlue,
    background: button.secondaryOnBlue,
  }),
  LinkOnBlue: ({ product: { button } }) => ({
    text: button.text.primaryOnBlue,
    background: transparentUntilPressed(button.secondaryOnBlue),
  }),
};

/** A type that comes from outside may be none of these, and then has no colours. */
const findLook = ({ colors }: LegacyTheme, type: LegacyButtonType): Look | undefined => LOOKS[type]?.(colors);

const getTextStyle = (theme: LegacyTheme, type: LegacyButtonType): { color?: string } => {
  const look = findLook(theme, type);
  return look ? { color: look.text } : {};
};

type ButtonColors = { backgroundColor?: string; borderColor?: string; borderWidth?: number };

/**
 * Adds a key only for the parts a look has. Outline at rest gets a transparent background, a
 * border colour and a width; Primary gets a background alone; an unknown type gets an empty
 * object, so the spread into the body changes nothing.
 */
const getButtonStyle = (theme: LegacyTheme, type: LegacyButtonType, isPressed = false): ButtonColors => {
  const { background, border } = findLook(theme, type) ?? {};
  return {
    ...(background && { backgroundColor: getColorFromColorState(background, isPressed) }),
    ...(border && { borderColor: getColorFromColorState(border, isPressed), borderWidth: theme.stroke.xs }),
  };
};

type ButtonParams = { buttonType?: LegacyButtonType; buttonSize?: LegacyButtonSize; text?: string };

const ICON_GAP = 10;

export const stylesCreator = (
  theme: LegacyTheme,
  { buttonType = 'Primary', buttonSize, text }: ButtonParams,
) => {
  const { button } = theme.colors.product;
  // An empty string counts as no text, the same as undefined.
  const hasText = !!text;
  // Shared by the resting and the pressed style, so a press changes colours and never the size or
  // the corners.
  const body = {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.xs,
    ...getButtonPadding(hasText, buttonSize),
  } as const;
  // Separates icon and text: 10 when there is text, 0 for an icon alone, which would otherwise sit
  // off centre.
  const iconGap = hasText ? ICON_GAP : 0;
  return {
    disabledTapHandlerView: { maxWidth: '100%' },
    buttonContent: {
      maxWidth: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
    },
    buttonStyle: { ...body, ...getButtonStyle(theme, buttonType) },
    buttonStylePressed: { ...body, ...getButtonStyle(theme, buttonType, true) },
    buttonStyleDisabled: { backgroundColor: button.secondary.default },
    buttonStyleSelectedActive: { backgroundColor: button.selected.default },
    buttonStyleSelectedInActive: { backgroundColor: button.secondary.default },
    iconLeftStyle: { marginEnd: iconGap },
    iconRightStyle: { marginStart: iconGap },
    badge: { marginStart: 6 },
    textStyle: {
      flexShrink: 1,
      ...getButtonFontStyle(theme, buttonSize),
      ...getTextStyle(theme, buttonType),
    },
    textStyleDisabled: { color: button.text.disabled },
    textStyleSelectedActive: { color: button.text.strong },
    textStyleSelectedInActive: getTextStyle(theme, 'Link'),
  } as const;
};
