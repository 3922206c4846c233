// Needed until expo leaves unused code out by itself: the package's index would bring all of its icons.
declare module 'lucide/dist/esm/icons/*' {
  /** An icon's shapes, each with its attributes, on a square of 24 units. */
  const shapes: [tag: string, attributes: Record<string, string | number>][];
  // biome-ignore lint/style/noDefaultExport: this is how the library exports its icons
  export default shapes;
}
