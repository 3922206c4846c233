import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { family, type TypeStyle, type typeface, weight } from '#/ui-kit/tokens/typography';

type Typeface = UIKitTheme['typeface'];

/** The categories as presets write them, each with the family that it is set in. */
const CATEGORIES = {
  Display: { token: 'display', family: 'emphasis' },
  Heading: { token: 'heading', family: 'emphasis' },
  Subheading: { token: 'subheading', family: 'emphasis' },
  Label: { token: 'label', family: 'emphasis' },
  Body: { token: 'body', family: 'body' },
  Caption: { token: 'caption', family: 'body' },
  Legal: { token: 'legal', family: 'body' },
} as const;

type Categories = typeof CATEGORIES;
type SizesOf<Category extends keyof Categories> = keyof (typeof typeface)[Categories[Category]['token']] &
  string;

/** A typeface by category and size, such as "Body/MD". */
export type TextPreset = Exclude<
  { [Category in keyof Categories]: `${Category}/${Uppercase<SizesOf<Category>>}` }[keyof Categories],
  'Label/XXXS'
>;

export type FontFamilyClass = 'emphasis' | 'body';
export type FontWeightName = keyof typeof weight;

export const getTypefaceForPreset = (
  typefaces: Typeface,
  preset: TextPreset = 'Body/MD',
): { family: FontFamilyClass; style: TypeStyle } => {
  const [category, size] = preset.split('/') as [keyof Categories, string];
  const { token, family: familyClass } = CATEGORIES[category];
  const sizes: Record<string, TypeStyle> = typefaces[token];
  return { family: familyClass, style: sizes[size.toLowerCase()]! };
};

type Colors = Pick<UIKitTheme['colors'], 'text' | 'trend'>;

const listTextColors = ({ text, trend }: Colors) => ({
  default: text.primary,
  primary: text.brand.default,
  secondary: text.secondary,
  placeholder: text.secondary,
  error: text.error,
  success: text.positive.default,
  gain: trend.positive.default,
  loss: trend.negative.default,
  inverse: text.inverse.primary,
  disabled: text.disabled,
});

export type TextColorName = keyof ReturnType<typeof listTextColors>;

export const getTextColor = (colors: Colors, color: TextColorName = 'default'): string =>
  listTextColors(colors)[color] ?? colors.text.primary;

/** The body family has one face only, so there the weight is carried by the number alone. */
export const getFontWeightStyle = (familyClass: FontFamilyClass, name?: FontWeightName) =>
  name && {
    fontFamily: familyClass === 'emphasis' ? family.emphasis[name] : family.body.regular,
    fontWeight: weight[name],
  };

/** How far a text may shrink, as a factor with two decimals. */
export const getMinimumFontScale = (fontSize: number, minFontSize?: number): number | undefined => {
  if (minFontSize === undefined) return undefined;
  if (fontSize <= minFontSize) return 1;
  return Math.round((minFontSize / fontSize + Number.EPSILON) * 100) / 100;
};

/** A press inverts the underline, which is how links answer to a touch. */
export const getPressedTextDecorationLine = (
  isUnderlined: boolean,
  isPressed: boolean,
): 'underline' | undefined => (isUnderlined === isPressed ? undefined : 'underline');
