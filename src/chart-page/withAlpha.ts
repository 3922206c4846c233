let probe: CanvasRenderingContext2D | undefined;

/** A colour in any notation, with that share of its opacity. */
export const withAlpha = (color: string, alpha: number): string => {
  probe ??= document.createElement('canvas').getContext('2d')!;
  // A canvas gives each colour back as "#rrggbb" or "rgba(…)".
  probe.fillStyle = color;
  const text = probe.fillStyle;
  const [red, green, blue, own = 1] = text.startsWith('#')
    ? [1, 3, 5].map((at) => Number.parseInt(text.slice(at, at + 2), 16))
    : (text.match(/[\d.]+/g) ?? []).map(Number);
  return `rgba(${red}, ${green}, ${blue}, ${own * alpha})`;
};
