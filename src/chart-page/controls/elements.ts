const SVG = 'http://www.w3.org/2000/svg';

const icons = {
  bin: 'M3 4.5h10M6.5 4.5v-2h3v2M4.5 4.5l.6 9h5.8l.6-9M7 7.2v3.8M9 7.2v3.8',
  close: 'M4.5 4.5l7 7M11.5 4.5l-7 7',
  plus: 'M8 3.5v9M3.5 8h9',
  grip: 'M5 6l3-3 3 3M5 10l3 3 3-3',
  above: 'M8 13V3M4.5 6.5L8 3l3.5 3.5',
  below: 'M8 3v10M4.5 9.5L8 13l3.5-3.5',
  warning: 'M8 2.2l6.3 11.3H1.7zM8 6.6v3M8 11.5v.1',
};

export type IconName = keyof typeof icons;

export const addElement = <Tag extends keyof HTMLElementTagNameMap>(
  parent: Element,
  tag: Tag,
  className: string,
): HTMLElementTagNameMap[Tag] =>
  parent.appendChild(Object.assign(document.createElement(tag), { className }));

export const addStyles = (styles: string): void => setText(addElement(document.head, 'style', ''), styles);

// The setters below run with every frame, and a write that changes nothing can still cost a layout.

export const setText = (element: Element, text: string): void => {
  if (element.textContent !== text) element.textContent = text;
};

export const setAttributes = (
  element: Element,
  attributes: Record<string, string | number | boolean>,
): void => {
  for (const [name, value] of Object.entries(attributes)) {
    if (element.getAttribute(name) !== String(value)) element.setAttribute(name, String(value));
  }
};

export const setShown = (element: Element, isShown: boolean): void => {
  element.toggleAttribute('hidden', !isShown);
};

export const setColors = (element: HTMLElement, background: string, color: string): void => {
  element.style.backgroundColor = background;
  element.style.color = color;
};

export const moveTo = (element: HTMLElement, x: number, y: number): void => {
  element.style.transform = `translate(${Math.round(x)}px, ${Math.round(y)}px)`;
};

/** Returns the way to change the icon, or to hide it. It takes the colour of the text around it. */
export const addIcon = (parent: Element, name?: IconName): ((name: IconName | undefined) => void) => {
  const svg = parent.appendChild(document.createElementNS(SVG, 'svg'));
  const path = svg.appendChild(document.createElementNS(SVG, 'path'));
  setAttributes(svg, { viewBox: '0 0 16 16', 'aria-hidden': true });
  const show = (shown: IconName | undefined) => {
    setShown(svg, shown !== undefined);
    if (shown) setAttributes(path, { d: icons[shown] });
  };
  show(name);
  return show;
};

/** The button is as large as a finger needs, and only its face is seen. */
export const addButton = (parent: Element, className: string, onPress: () => void) => {
  const button = addElement(parent, 'button', `control ${className}`);
  // The first click of two may have moved another button under the pointer.
  button.addEventListener('click', ({ detail }) => detail < 2 && onPress());
  return { button, face: addElement(button, 'span', 'face') };
};
