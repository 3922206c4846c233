import type { Frame } from '../phone/View.ts';

export type PhoneWindow = { layOutAsPhone: typeof layOutAsPhone };

/**
 * Runs in a browser's page: lays it out as a phone would where the two differ on purpose. What it returns undoes that,
 * before anybody sees it.
 */
export const layOutAsPhone = (
  texts: readonly HTMLElement[],
  ownSwitch: Pick<Frame, 'width' | 'height'>,
): (() => void) => {
  const undo: (() => void)[] = [];
  const change = ({ style }: HTMLElement, name: string, value: string) => {
    const before = style.getPropertyValue(name);
    style.setProperty(name, value);
    undo.push(() => style.setProperty(name, before));
  };
  const controls = [...document.querySelectorAll<HTMLElement>('[role=switch]')];
  const switches = controls.filter(
    ({ offsetWidth, offsetHeight }) => offsetWidth === 50 && offsetHeight === 30,
  );
  // A phone gives each text whole pixels, three to a point. In a row they may add up to a new line.
  const paddings = texts.map((text) => {
    const { width } = text.getBoundingClientRect();
    return Number.parseFloat(getComputedStyle(text).paddingInlineEnd) + Math.ceil(width * 3) / 3 - width;
  });

  for (const [index, text] of texts.entries()) {
    change(text, 'padding-inline-end', `${paddings[index]}px`);
    // A text that is made smaller so that it fits keeps the height of its lines.
    const { lineHeight } = text.style;
    if (lineHeight.includes('--fit')) change(text, 'line-height', lineHeight.replace('var(--fit, 1)', '1'));
  }
  for (const control of switches) {
    change(control, 'width', `${ownSwitch.width}px`);
    change(control, 'height', `${ownSwitch.height}px`);
  }
  return () => {
    for (const restore of undo) restore();
  };
};
