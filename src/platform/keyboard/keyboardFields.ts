import { type HostInstance, TextInput } from 'react-native';

type Element = NonNullable<HostInstance['parentElement']>;

/** What the id of a view begins with whose fields belong together. */
export const FIELD_GROUP_ID = 'fieldGroup';

/** The phone tells nobody that the focus goes from one field to another. */
const LOOK_EVERY_MS = 250;

const getFields = (element: Element): HostInstance[] =>
  element.tagName.endsWith('TextInput')
    ? [element as HostInstance]
    : [...element.children].flatMap((child) => getFields(child));

/** The group of the field, or else the screen that it is on. */
const getSurroundings = (field: HostInstance): Element => {
  let element: Element = field;
  while (element.parentElement) {
    element = element.parentElement;
    if (element.id.startsWith(FIELD_GROUP_ID) || element.tagName.endsWith('RNSScreen')) break;
  }
  return element;
};

const getInput = (): HostInstance | null => TextInput.State.currentlyFocusedInput() ?? null;

export const getFocusedField: () => object | null = getInput;

export const followFocusedField = (onChange: () => void): (() => void) => {
  const timer = setInterval(onChange, LOOK_EVERY_MS);
  return () => clearInterval(timer);
};

/** The field before or after the one that has the focus. */
export const findFieldBeside = (step: -1 | 1): { focus: () => void } | undefined => {
  const field = getInput();
  if (!field) return undefined;
  const fields = getFields(getSurroundings(field));
  const index = fields.indexOf(field);
  return index < 0 ? undefined : fields[index + step];
};
