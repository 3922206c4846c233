/** A style of a page, by CSS's own names. What is undefined is left out. */
export type Css = { readonly [Name in string]?: string | number };

/** Colours reach the native side as numbers, alpha first. Those that only the phone knows are left out. */
export const toColour = (value: unknown): string | undefined => {
  if (typeof value !== 'number') return undefined;
  const [alpha, ...channels] = [24, 16, 8, 0].map((bits) => (value >>> bits) & 255) as [number, ...number[]];
  return `rgb(${channels.join(' ')} / ${(alpha / 255).toFixed(3)})`;
};

/** Lengths of a style are points, other than `100%` and its like. */
export const toCssLength = (value: unknown): string =>
  typeof value === 'number' ? `${value}px` : String(value);

export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The attributes of an element. */
export const writeAttributes = (attributes: Css): string =>
  Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => ` ${name}="${escapeHtml(String(value))}"`)
    .join('');

export const writeCss = (css: Css): string =>
  Object.entries(css)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}:${value}`)
    .join(';');
