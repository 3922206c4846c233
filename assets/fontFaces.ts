/** The faces that texts name, each from its packages: one for the phones, one cut small for the browser. */
export const FONT_FACES = [
  { name: 'PlusJakartaSans-Light', family: 'plus-jakarta-sans', weight: 300, style: 'Light' },
  { name: 'PlusJakartaSans-Regular', family: 'plus-jakarta-sans', weight: 400, style: 'Regular' },
  { name: 'PlusJakartaSans-Medium', family: 'plus-jakarta-sans', weight: 500, style: 'Medium' },
  { name: 'PlusJakartaSans-SemiBold', family: 'plus-jakarta-sans', weight: 600, style: 'SemiBold' },
  { name: 'PlusJakartaSans-Bold', family: 'plus-jakarta-sans', weight: 700, style: 'Bold' },
  { name: 'PlusJakartaSans-ExtraBold', family: 'plus-jakarta-sans', weight: 800, style: 'ExtraBold' },
  { name: 'Roboto-Regular', family: 'roboto', weight: 400, style: 'Regular' },
].map(({ name, family, weight, style }) => {
  const folder = `@expo-google-fonts/${family}/${weight}${style}`;
  const file = `${name.split('-')[0]}_${weight}${style}.ttf`;
  return {
    name,
    weight,
    phoneFile: `./node_modules/${folder}/${file}`,
    /** Relative to node_modules. */
    browserStyles: `@fontsource/${family}/${weight}.css`,
  };
});
