/*
 * Opens one of two history screens, chosen by a feature flag, on a book filled beforehand.
 * `GENERATIONS` ties the flag to the test ids, so both screens go through the same steps up to the
 * search. Scrolling is measured first, on the full list, and the key times are then reduced to a
 * median and two maxima.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { buildWeb } from '../buildWeb.ts';
import { median } from './median.ts';
import { fling, measureLongestFrame } from './scrolling.ts';
import { type Drawing, type Texts, timeToFrame } from './timeToFrame.ts';

const RECORDS = 2000;
const KEYS = 40;

const GENERATIONS = {
  newer: {
    isNewer: true,
    list: 'historyScreenRedesign.positions.list',
    search: 'historyScreenRedesign.appBar.searchIcon',
  },
  older: {
    isNewer: false,
    list: 'historyScreen.tabs.positions.list.name',
    search: 'historyScreen.header.right',
  },
};

export type HistoryGeneration = keyof typeof GENERATIONS;

/**
 * What has to be on screen for a key to count as answered: the search for "w" finds WTI, and "wz"
 * brings the title of the empty state.
 */
const FOUND: Texts = [['[data-testid="historyScreenRedesign.positions.card.symbol"]', /^WTI$/]];
const NOTHING: Texts = [['[data-testid="historyScreenRedesign.emptyState.empty.title"]', /./]];

/**
 * Through the history of 2,000 trades: its longest frame while a finger goes from the first to the last, and then, in
 * the newer search, how long a key takes to its results.
 */
export const measureHistory = async (generation: HistoryGeneration) => {
  await buildWeb();
  const browser = await launchBrowser();
  const { isNewer, list, search } = GENERATIONS[generation];
  const { page, setBook, close } = await startApp({
    browser,
    path: '/portfolio',
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, HISTORY_SCREEN_UPLIFT_2026_07: isNewer },
  });
  await setBook({ history: RECORDS });
  await page.getByTestId('portfolio.historyButton').click();
  await page.getByTestId(list).waitFor();
  await wait(2000);
  const longestFrame = await measureLongestFrame(page.getByTestId(list), fling);

  const answers: Drawing[] = [];
  // The older screen is not typed into, so `longestFrame` is its only measurement.
  if (isNewer) {
    await page.getByTestId(search).click();
    const field = page.getByTestId('historyScreen.searchHistory.textInput');
    // Starts from a list with results, so that the first measured key has something to clear away.
    await field.fill('w');
    await wait(1000);
    for (let key = 0; key < KEYS; key += 1) {
      // Keys come at any moment between two frames.
      await wait(150 + Math.random() * 50);
      // Even keys add a "z" and expect nothing found, odd ones delete it and expect WTI again.
      // Every key thus changes the results, and 40 keys make 20 of each kind.
      const isLonger = key % 2 === 0;
      answers.push(
        await timeToFrame(page, 'keydown', isLonger ? NOTHING : FOUND, () =>
          page.keyboard.press(isLonger ? 'z' : 'Backspace'),
        ),
      );
    }
  }
  await close();
  await browser.close();
  return {
    longestFrame,
    key: median(answers.map(({ milliseconds }) => milliseconds)),
    slowestKey: Math.max(...answers.map(({ milliseconds }) => milliseconds)),
    mostFramesToResults: Math.max(...answers.map(({ frames }) => frames)),
  };
};
