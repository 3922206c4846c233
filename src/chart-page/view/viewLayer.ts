import type { Layer } from '../Layer';
import { addResetButton } from './addResetButton';
import { followGestures } from './followGestures';
import { Glide } from './Glide';
import { Pager } from './Pager';
import { Viewport } from './Viewport';

/** What is in view, the gestures that change it, and the paging that follows from it. */
export const viewLayer: Layer = (context) => {
  const viewport: Viewport = new Viewport(context, (change) => pager.onViewChange(change));
  const pager = new Pager(viewport, context.send);
  const glide = new Glide((pixels) => !context.isViewHeld && viewport.panBy(pixels));
  const reset = () => {
    glide.stop();
    viewport.reset();
  };
  followGestures(context, viewport, glide);
  addResetButton(context, () => context.isScaledByHand || !viewport.showsLiveBar, reset);

  let shown = context.bars;
  let hasOlderBars = false;
  context.on('bars', ({ isReplaced }) => {
    if (isReplaced) reset();
    else viewport.keepPlace(shown);
    hasOlderBars = context.bars[0]?.time !== shown[0]?.time;
    shown = context.bars;
  });
  context.on('liveBar', ({ isNew }) => isNew && viewport.keepPlace(context.bars.slice(0, -1)));

  let width = 0;
  context.chart.timeScale().subscribeSizeChange(() => {
    viewport.apply('layout');
    // The price axis takes a pixel more or less with its labels, which is no reason to ask for bars.
    if (window.innerWidth > width && context.bars.length > 0) pager.checkLater();
    width = window.innerWidth;
  });

  return {
    // This alone asks for nothing: the app says it ahead of the bars of each page, and when it starts anew.
    hasMoreData(hasMoreData) {
      pager.hasMoreData = hasMoreData === true;
    },
    initialBars() {
      if (context.bars.length > 0) pager.onAnswer(true);
      hasOlderBars = false;
    },
    bars() {
      pager.onAnswer(hasOlderBars);
      hasOlderBars = false;
    },
  };
};
