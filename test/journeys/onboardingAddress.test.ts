/*
 * Fills in the residential address of an application by search, by keyboard and by hand, for
 * countries that ask for different things. openAddress sets the country, takes Lena through the
 * nationality step and returns readers for the fields and for the number of requests sent. With
 * these the tests check that what was typed survives reloads and failures, and that an address
 * goes out no more often than it should.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const DETAILS = 'api/verification/additional-details';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const chooseAustria = async (page: Page, field: string) => {
  await page.getByRole('button', { name: field }).click();
  const picker = page.getByRole('dialog');
  await picker.getByRole('textbox').fill('Austria');
  await picker.getByText('Austria', { exact: true }).click();
  await press(page, 'Confirm');
  // The next call looks for a dialog as well, and would find two while this one is still closing.
  await picker.waitFor({ state: 'hidden' });
};

/** Lena, who lives in this country, goes on with her application as far as to the address. */
const openAddress = async (country: string) => {
  const app = await startApp({ opensAccount: true, user: 'lena', path: '/home' });
  const { page } = app;
  // Done before the application is opened, so that the address step is drawn for this country.
  await app.changePerson('lena', { user: { country } });
  await press(page, 'Complete application');
  await chooseAustria(page, 'Country of nationality');
  await chooseAustria(page, 'Place of birth');
  await press(page, 'Continue');
  await page.getByRole('heading', { name: 'Residential address' }).waitFor();
  // Values in the order of the document, with '' for an empty field. The search is a combobox and
  // the region a button, so neither is among them.
  const readFields = () =>
    page
      .getByRole('textbox')
      .evaluateAll((inputs) => inputs.map((input) => (input as HTMLInputElement).value));
  let sent = 0;
  page.on('request', (request) => {
    if (request.method() === 'PUT' && request.url().endsWith(DETAILS)) sent += 1;
  });
  const waitForNextStep = () => page.getByRole('heading', { name: 'Which trader are you?' }).waitFor();
  // countSent is a function, as a plain number would be copied here and stay at 0.
  return { ...app, readFields, waitForNextStep, countSent: () => sent };
};

it('an address is found with the keyboard alone, kept over a reload and sent once', async () => {
  const app = await openAddress('GB');
  const { page, setFaults, clearFaults, readFields, waitForNextStep } = app;
  const search = page.getByRole('combobox', { name: 'Address' });
  // Pressed with nothing filled in: this has to lead to the search field and name what is missing.
  await press(page, 'Continue');
  await search.and(page.locator(':focus')).waitFor();
  await page.getByText('This field is required').waitFor();

  await setFaults({ services: { 'address-autocomplete': { status: 503 } } });
  await page.keyboard.type('high leeds');
  await page.getByText('No results').waitFor();
  await press(page, 'Enter address manually');
  await page.getByLabel('Street number').and(page.locator(':focus')).waitFor();
  // The search has to work again for the rest of the test, without a reload after its failure.
  await clearFaults();

  // It has no parts that could be filled in.
  await search.fill('PO 12');
  await page.getByRole('option', { name: 'PO Box 12' }).click();
  await page.getByText("We couldn't fill your address automatically.").waitFor();
  // Typed by hand before an address is chosen. The choice below fills the fields around it and
  // must leave it alone.
  await page.getByLabel('Unit / flat').fill('Flat 2');

  await search.fill('high 5 leeds');
  const found = page.getByRole('option', { name: '5 High Street, Leeds' });
  await found.waitFor();
  // Escape is the way back too, and leaves no more than the list.
  await page.keyboard.press('Escape');
  await found.waitFor({ state: 'detached' });
  // The space at the end makes this another text than the one just dismissed, so the list may open
  // again.
  await search.fill('high 5 leeds ');
  await found.waitFor();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  // Number, street, flat, city and postcode. 'Flat 2' is still the one from above, as the
  // suggestion has none.
  await expect.poll(readFields).toEqual(['5', 'High Street', 'Flat 2', 'Leeds', 'LS1 4DY']);

  await page.reload();
  await press(page, 'Complete application');
  await expect.poll(readFields).toEqual(['5', 'High Street', 'Flat 2', 'Leeds', 'LS1 4DY']);
  // The region came with the address too, but readFields does not see it, so it is checked by the
  // button's name.
  await page.getByRole('button', { name: 'State / province / region, England' }).waitFor();
  await page.getByRole('button', { name: 'Continue' }).dblclick();
  await waitForNextStep();
  // The second click of the double click has not sent the address again.
  expect(app.countSent()).toBe(1);
  // Number and street are sent joined, '5' and 'High Street' as '5 High Street', and England goes
  // as the code ENG.
  expect((await app.readPerson('lena')).application.answers.personal).toMatchObject({
    address: '5 High Street',
    address2: 'Flat 2',
    country: 'GB',
    state: 'ENG',
    zipCode: 'LS1 4DY',
  });
  await app.close();
});

it('an address that is typed by hand survives a refusal and a lost connection', async () => {
  const app = await openAddress('PT');
  const { page, readFields } = app;
  // Number, street, flat, city and postcode, in the order in which Enter leads through them. At
  // the empty one Enter alone passes over the flat.
  const typed = ['12a', 'Rua do Carmo', '', 'Lisboa', '1200'];
  await press(page, 'Continue');
  // The keyboard's own key leads on from field to field, and sends the last.
  await page.getByLabel('Street number').and(page.locator(':focus')).waitFor();
  for (const text of typed) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await page.getByText('Enter a valid postcode').waitFor();
  await page.getByLabel('Postcode').and(page.locator(':focus')).waitFor();
  // The refusal moves the focus to the postcode, but changes nothing that was typed.
  expect(await readFields()).toEqual(typed);

  await app.setFaults({ services: { [DETAILS]: { method: 'PUT', cut: true } } });
  // The postcode has kept its focus and its text, so this adds to '1200' and gives '1200-443'.
  await page.keyboard.type('-443');
  await page.keyboard.press('Enter');
  await page.getByText('Check your connection and try again.').waitFor();
  expect(await readFields()).toEqual([...typed.slice(0, -1), '1200-443']);
  // One request with '1200' and one that was cut off. The first Continue, on an empty form, sent
  // none.
  expect(app.countSent()).toBe(2);
  await app.clearFaults();
  await press(page, 'Continue');
  await app.waitForNextStep();
  await app.close();
});

it("the postcode's own key leads to a region that is still to be chosen, and calls nothing missing", async () => {
  const { page, waitForNextStep, close } = await openAddress('GB');
  await press(page, 'Enter address manually');
  await page.getByLabel('Street number').and(page.locator(':focus')).waitFor();
  for (const text of ['5', 'High Street', '', 'Leeds', 'LS1 4DY']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  const region = page.getByRole('button', { name: 'State / province / region' });
  // Enter in the postcode does not send while the region is open, but moves the focus there.
  await region.and(page.locator(':focus')).waitFor();
  // Nothing has been submitted yet, so an empty region is no error so far.
  expect(await page.getByText('This field is required').count()).toBe(0);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').getByText('England').click();
  // Now it has nothing to lead to.
  await page.getByLabel('Postcode').press('Enter');
  await waitForNextStep();
  await close();
});

it('a house without a number and a postcode is an address where the client area asks for neither', async () => {
  const app = await openAddress('IE');
  const { page } = app;
  await page.getByLabel('Street name').fill('Rose Cottage');
  await page.getByLabel('City').fill('Kilrush');
  await press(page, 'Continue');
  await app.waitForNextStep();
  // Without a number the address is the street name alone. What was left out is kept as empty
  // text.
  expect((await app.readPerson('lena')).application.answers.personal).toMatchObject({
    address: 'Rose Cottage',
    streetNumber: '',
    zipCode: '',
  });
  await app.close();
});
