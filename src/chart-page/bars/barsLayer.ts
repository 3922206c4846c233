import type { Layer } from '../Layer';
import type { Bar } from './Bar';
import { BarList } from './BarList';

const toPoint = ({ time, close }: Bar) => ({ time, value: close });

/** Keeps the context's bars, and a place for each of them on the library's time axis. */
export const barsLayer: Layer = (context) => {
  const { series } = context;
  const list = new BarList();

  const show = (isReplaced: boolean) => {
    context.bars = list.bars;
    series.setData(list.bars.map(toPoint));
    context.emit('bars', { isReplaced });
  };

  /** The app shows its loading view until it has the answer, so that comes whatever the bars were like. */
  const answered = (apply: () => void) => {
    try {
      apply();
    } finally {
      let isSent = false;
      const answer = () => {
        if (!isSent) context.send({ candlesLoaded: true });
        isSent = true;
      };
      // The library has asked for its frame before. A page that is out of sight gets no frames.
      requestAnimationFrame(answer);
      setTimeout(answer, 100);
    }
  };

  return {
    initialBars: (sent, { periodicity }) =>
      answered(() => {
        if (list.replace(sent, periodicity)) show(true);
      }),
    bars: (sent) =>
      answered(() => {
        if (sent.length === 0) return;
        list.merge(sent);
        show(false);
      }),
    latestBar(price) {
      const outcome = list.applyPrice(price);
      if (!outcome) return;
      // An update walks the whole series, so the library hears only of new bars. Drawing reads the list itself.
      if (outcome === 'new') series.update(toPoint(list.bars.at(-1)!));
      context.emit('liveBar', { isNew: outcome === 'new' });
    },
  };
};
