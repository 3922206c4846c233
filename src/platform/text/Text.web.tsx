import { useLayoutEffect, useRef } from 'react';
import { Text as RNText, StyleSheet, type TextProps, type TextStyle } from 'react-native';
import { getTextScale, toBrowserTextStyle } from './browserTextStyle';
import { cutRunaway } from './cutRunaway';
import { getPressProps } from './textPress.web';

const PRECISION = 0.02;

const getTextBox = (element: HTMLElement): DOMRect => {
  const text = document.createRange();
  text.selectNodeContents(element);
  return text.getBoundingClientRect();
};

/** Whether the text is wider than its box. What scrolls tells too little: a centred text sticks out at both sides. */
const isTooWide = (element: HTMLElement): boolean =>
  getTextBox(element).width > element.getBoundingClientRect().width + 0.02;

/** What the fit depends on. A price that changes from one figure to another of the same width need not be fitted again. */
const describeFit = (element: HTMLElement): string => {
  const { width, height } = getTextBox(element);
  return `${element.clientWidth} ${width} ${height}`;
};

const overflows = (element: HTMLElement): boolean =>
  isTooWide(element) || element.scrollHeight > element.clientHeight + 1;

/** Finds the largest size at which the text fits its box. */
const shrink = (element: HTMLElement, minimum: number): void => {
  const fitsAt = (factor: number) => {
    element.style.setProperty('--fit', String(factor));
    return !overflows(element);
  };
  if (element.style.getPropertyValue('--fit') && fitsAt(1)) return;
  if (!overflows(element)) return;
  // A line is as wide as its letters are large, and each attempt makes the browser lay out the page.
  const estimate = element.getBoundingClientRect().width / getTextBox(element).width;
  if (estimate < 1 && estimate > minimum && fitsAt(Math.floor(estimate * 100) / 100)) return;
  let [low, high] = [minimum, 1];
  while (high - low > PRECISION) {
    const middle = (low + high) / 2;
    if (fitsAt(middle)) low = middle;
    else high = middle;
  }
  fitsAt(low);
};

/** What the room that a figure takes depends on, if its digits are all equally wide. */
const describeFigure = (text: TextProps['children'], style: TextStyle): string | undefined =>
  typeof text === 'string' && style.fontVariant?.includes('tabular-nums')
    ? JSON.stringify([text.replaceAll(/\d/g, '0'), style])
    : undefined;

/** Text that shrinks until it fits its box, down to `minimumFontScale`. Browsers have no such thing. */
// Needed until react-native-web has `adjustsFontSizeToFit`.
const FittingText = ({ minimumFontScale = 0.01, style, ...props }: TextProps) => {
  const host = useRef<HTMLElement>(null);
  const measured = useRef('');
  const lastFigure = useRef<string>(undefined);
  const ownStyle = StyleSheet.flatten(toBrowserTextStyle(style, getTextScale(props), props)) ?? {};

  const measure = () => {
    const element = host.current;
    // It may have gone with the same change that called for a measurement.
    if (!element) return;
    const now = describeFit(element);
    if (now === measured.current) return;
    shrink(element, minimumFontScale);
    measured.current = describeFit(element);
  };
  const latest = useRef(measure);
  latest.current = measure;

  useLayoutEffect(() => {
    const figure = describeFigure(props.children, ownStyle);
    const isFirst = lastFigure.current === undefined;
    // To measure makes the browser lay out the page, so a figure that ticks is left alone.
    if (figure !== undefined && figure === lastFigure.current) return;
    lastFigure.current = figure ?? '';
    // The observer below tells of the first layout before anybody sees it.
    if (!isFirst) measure();
  });
  useLayoutEffect(() => {
    const observer = new ResizeObserver(() => latest.current());
    observer.observe(host.current!);
    // Until its own font has come, a text is measured in another one.
    const measureAgain = () => {
      measured.current = '';
      latest.current();
    };
    document.fonts?.addEventListener('loadingdone', measureAgain);
    return () => {
      observer.disconnect();
      document.fonts?.removeEventListener('loadingdone', measureAgain);
    };
  }, []);

  const { fontSize, lineHeight, ...rest } = ownStyle;
  const sizes = {
    ...(fontSize && { fontSize: `calc(${fontSize}px * var(--fit, 1))` }),
    ...(lineHeight && { lineHeight: `calc(${lineHeight}px * var(--fit, 1))` }),
  };
  return <RNText {...props} ref={host as never} style={[rest, sizes as TextStyle]} />;
};

/** The platform's text, as phones draw it. */
export const Text = ({ style, children, ...props }: TextProps) => {
  const text = cutRunaway(children);
  return props.adjustsFontSizeToFit ? (
    <FittingText {...getPressProps(props)} {...props} style={style}>
      {text}
    </FittingText>
  ) : (
    <RNText
      {...getPressProps(props)}
      {...props}
      style={toBrowserTextStyle(style, getTextScale(props), props)}
    >
      {text}
    </RNText>
  );
};
