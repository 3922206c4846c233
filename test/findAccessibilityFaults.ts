import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import type Axe from 'axe-core';
import type { Frame } from 'playwright-core';
import { hashText } from '../scripts/hashText.ts';

/** They fail a journey beside the critical ones: a sheet without a name, a list that no key scrolls. */
const ALSO_FAILING = ['aria-dialog-name', 'scrollable-region-focusable'];

export type Finding = {
  /** The same for one fault of one element, whenever it is found. */
  id: string;
  report: string;
};

type Checker = typeof Axe & { _audit: { rules: { id: string; impact?: string; enabled: boolean }[] } };
type CheckedWindow = { axe?: Checker };

/**
 * The checker pauses between its steps with timers. Without them a run is one task of the page: nothing is drawn
 * or loaded in the middle of it, and a journey's fake clock cannot hold it up.
 */
const readChecker = (): string => {
  const source = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')
    // A single character beyond these would have the browser send and read all of it at twice the size.
    .replace(/[^\0-\x7f]/g, (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);
  return `((setTimeout) => {${source}\n})((step) => queueMicrotask(step))`;
};

/**
 * Runs in the page. Tells screens apart by the kinds of elements within reach, so that other prices, other texts
 * or more rows of the same make no new one.
 */
const outlineScreen = () => {
  const FREE_VALUES = /^aria-(label|value|describedby|controls|activedescendant)/;
  const kinds = new Set<string>();
  for (const element of document.querySelectorAll<HTMLElement>('body *:not(svg *)')) {
    if (!element.checkVisibility() || element.closest('[inert], [aria-hidden=true]')) continue;
    const marks = [...element.attributes]
      .filter(({ name }) => /^(aria-|(role|tabindex|alt|title)$)/.test(name))
      .map(({ name, value }) => `${name}=${FREE_VALUES.test(name) ? value !== '' : value}`);
    const overflows =
      element.scrollHeight > element.clientHeight || element.scrollWidth > element.clientWidth;
    if (overflows && /auto|scroll/.test(getComputedStyle(element).overflow)) {
      marks.push(`scrolls=${element.querySelector('[tabindex="0"], button, input, a') !== null}`);
    }
    if (marks.length > 0 || !element.matches('div, span')) {
      const holder = element.parentElement?.closest('[role]')?.role;
      kinds.add([element.tagName, holder, Boolean(element.textContent), ...marks].join());
    }
    // A test id begins with the name of its screen or sheet.
    kinds.add(element.dataset.testid?.match(/^[a-z]*/i)?.[0] ?? '');
  }
  return [location.pathname, ...[...kinds].sort()].join('\n');
};

/** Runs in the page. */
const runChecker = async (alsoFailing: string[]): Promise<Finding[] | undefined> => {
  const { axe } = window as CheckedWindow;
  if (!axe) return undefined;
  const runOnly = axe._audit.rules
    .filter(({ id, impact, enabled }) => (enabled && impact === 'critical') || alsoFailing.includes(id))
    .map(({ id }) => id);
  const { violations } = await axe.run(document, {
    runOnly,
    resultTypes: ['violations'],
    elementRef: true,
    selectors: false,
    iframes: false,
    preload: false,
  });
  return violations.flatMap(({ id: rule, help, nodes }) =>
    nodes.map(({ element, failureSummary = '' }) => {
      const attributes = [...element!.attributes]
        .filter(({ name }) => name !== 'class' && name !== 'style')
        .map(({ name, value }) => ` ${name}="${value}"`);
      const tag = `<${element!.localName}${attributes.join('')}>`;
      const holder = element!.parentElement?.closest<HTMLElement>('[data-testid]')?.dataset.testid;
      const place = holder ? `${tag} in ${holder}` : tag;
      const text = (element!.textContent ?? '').replace(/\s+/g, ' ').slice(0, 60);
      return {
        id: `${rule} ${place}`,
        report: [
          `${help} (${rule}), at ${location.pathname}`,
          text ? `${place}, showing "${text}"` : place,
          ...failureSummary.split('\n').filter(Boolean),
        ].join('\n    '),
      };
    }),
  );
};

/** Where it is noted that a screen with this outline is without a fault. All files of a run share these notes. */
const findNote = (outline: string): string => join(process.env.SOUND_SCREENS!, hashText(outline));

const IS_GONE = /context was destroyed|frame (was|got) detached|has been closed|Target closed/i;

/** What axe-core finds in the frame as it is now. A screen that was sound is not checked again. */
export const findAccessibilityFaults = async (frame: Frame): Promise<Finding[]> => {
  try {
    if (existsSync(findNote(await frame.evaluate(outlineScreen)))) return [];
    if (!(await frame.evaluate(() => 'axe' in window))) await frame.evaluate(readChecker());
    // In one go, so that the outline is that of the screen which was checked.
    const [outline, faults] = await frame.evaluate<[string, Finding[] | undefined]>(
      `Promise.all([(${outlineScreen})(), (${runChecker})(${JSON.stringify(ALSO_FAILING)})])`,
    );
    // The page was loaded anew in between.
    if (!faults) return await findAccessibilityFaults(frame);
    if (faults.length === 0) writeFileSync(findNote(outline), '');
    return faults;
  } catch (error) {
    // The page went away meanwhile. The one that follows is checked at the journey's next step.
    if (IS_GONE.test(String(error))) return [];
    throw error;
  }
};
