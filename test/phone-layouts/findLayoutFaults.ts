import { BOOK, type Both, type LayoutOptions, startBoth } from './startBoth.ts';
import { listOlderSteps, listSteps, OLDER_FLAGS, type Step, WAY_TO_CATALOGUE } from './steps.ts';

const take = async (steps: readonly Step[], { press, look, lookAtAll, closeSheet }: Both): Promise<void> => {
  for (const { name, kind, presses } of steps) {
    await press(...presses);
    await (kind === 'long screen' ? lookAtAll(name) : look(name));
    if (kind === 'sheet') await closeSheet();
  }
};

const openCatalogue = async ({ phone, press, look }: Both): Promise<void> => {
  await press('bottomNavigation.buttons.home', ...WAY_TO_CATALOGUE);
  await phone.see('catalogue.page.Text');
  const pages = phone.findAll(/^catalogue\.page\.\w+$/).map(({ props }) => String(props.testID));
  for (const page of pages) {
    await press(page);
    await look(`The catalogue's ${page.split('.').at(-1)}`);
    await press('catalogue.all');
  }
};

/** What the app draws wrongly on a phone, in words. It ends where a control cannot be pressed. */
export const findLayoutFaults = async (options: LayoutOptions): Promise<readonly string[]> => {
  const both = await startBoth(options);
  const { phone, book, faults, press, stop } = both;
  const note = (error: unknown) => faults.push(String(error));
  try {
    // Some parts of the app read the width of the screen when they are first used.
    await press('bottomNavigation.buttons.portfolio', 'bottomNavigation.buttons.home');
    await take(listSteps(book), both);
    // The account that is in use by then.
    const demoBook = await phone.setBook(BOOK, '5004');
    await phone.sandboxRequest('POST', '/flags', OLDER_FLAGS);
    await take(listOlderSteps(demoBook), both);
    await openCatalogue(both);
  } catch (error) {
    note(error);
  }
  await stop().catch(note);
  return faults;
};
