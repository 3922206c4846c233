import type { Page } from 'playwright-core';

/** Selectors, and what all elements of each say. */
export type Texts = readonly (readonly [selector: string, text: RegExp])[];

export type Drawing = {
  milliseconds: number;
  /** Drawn since the event, with the one that has the texts. */
  frames: number;
};

/** From the next event of a kind until a frame has been drawn in which the page has these texts. */
export const timeToFrame = async (
  page: Page,
  event: 'pointerup' | 'keydown',
  texts: Texts,
  act: () => Promise<unknown>,
): Promise<Drawing> => {
  const measuring = await page.evaluateHandle(
    ([type, expected]) => {
      const isShown = () =>
        expected.every(([selector, text]) => {
          const parts = [...document.querySelectorAll(selector)].filter(({ clientHeight }) => clientHeight);
          return (
            parts.length > 0 &&
            parts.every((part) =>
              text.test(part instanceof HTMLInputElement ? part.value : part.textContent!),
            )
          );
        });
      const measure = (resolve: (drawing: Drawing) => void, { timeStamp }: Event) => {
        let frames = 0;
        // A message that is sent while a frame is made arrives once it has been drawn.
        const { port1, port2 } = new MessageChannel();
        const awaitFrame = () => requestAnimationFrame(() => port2.postMessage(undefined));
        port1.onmessage = () => {
          frames += 1;
          if (isShown()) resolve({ milliseconds: performance.now() - timeStamp, frames });
          else awaitFrame();
        };
        awaitFrame();
      };
      return {
        drawing: new Promise<Drawing>((resolve) =>
          addEventListener(type, (happened) => measure(resolve, happened), { capture: true, once: true }),
        ),
      };
    },
    [event, texts] as const,
  );
  await act();
  const drawing = await measuring.evaluate(({ drawing }) => drawing);
  await measuring.dispose();
  return drawing;
};
