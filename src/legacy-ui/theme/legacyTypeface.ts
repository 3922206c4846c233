import { typeface as typefaces } from '#/ui-kit/tokens/typography';

const { heading, label, body } = typefaces;

/** The older screens' short names for the typefaces of the kit. */
export const typeface = {
  title: { l: heading.lg, m: heading.md, s: heading.sm },
  heading: { m: heading.xl, s: heading.lg },
  label: { l: label.md, m: label.sm, s: label.xs, xs: label.xxs },
  body: { l: body.md, m: body.sm, s: body.xs },
};
