/*
 * Gives each main tab its icon and the keys under which the bar finds its text and its test id.
 */
import chartCandlestick from 'lucide/dist/esm/icons/chart-candlestick.mjs';
import chartPie from 'lucide/dist/esm/icons/chart-pie.mjs';
import house from 'lucide/dist/esm/icons/house.mjs';
import star from 'lucide/dist/esm/icons/star.mjs';
import { drawLines, type IconDrawing } from '#/ui-kit/components/icons/IconDrawing';
import type { MainTab } from '../routeParams';

/**
 * The two keys can differ for one tab: Watchlist is `watchList` among the texts but `watchLists`
 * among the test ids.
 */
type TabButton = {
  Icon: IconDrawing;
  /** Its name among the texts. */
  text: 'home' | 'watchList' | 'discover' | 'portfolio';
  /** Its name among the test ids. */
  testId: 'home' | 'watchLists' | 'discover' | 'portfolio';
};

/**
 * The icons are made once, when the module loads, so their references stay the same and `Tab` can
 * skip redraws.
 */
export const TAB_BUTTONS: Record<MainTab, TabButton> = {
  Home: { Icon: drawLines(house), text: 'home', testId: 'home' },
  Watchlist: { Icon: drawLines(star), text: 'watchList', testId: 'watchLists' },
  Discover: { Icon: drawLines(chartCandlestick), text: 'discover', testId: 'discover' },
  Portfolio: { Icon: drawLines(chartPie), text: 'portfolio', testId: 'portfolio' },
};
