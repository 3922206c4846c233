import type { View } from '../View.ts';

/** A text with its own lines. What is nested in it is `RCTVirtualText`. */
export const isText = ({ name }: View): boolean => name === 'RCTText' || name === 'RCTSelectableText';

export const isTextInput = ({ name }: View): boolean => name.includes('TextInput');

/** A screen of the navigation, which fills its stack and lies over the one before it. */
export const isScreen = ({ name }: View): boolean => name === 'RNSScreen' || name === 'RNSModalScreen';

export const isScrollView = ({ name }: View): boolean => name.endsWith('ScrollView');

/** A window over everything. It lies at the screen's corner, wherever React keeps it. */
export const isModal = ({ name }: View): boolean => name === 'RCTModalHostView';

export const isSwitch = ({ name }: View): boolean => name.endsWith('Switch');

/** What is in it is drawn by a library of its own, and not laid out. */
export const isDrawing = ({ name }: View): boolean => name.startsWith('RNSVGSvgView');
