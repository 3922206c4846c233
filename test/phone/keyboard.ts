import type { Device } from './Device.ts';
import type { Engine } from './Host.ts';

type Surroundings = {
  readonly device: Device;
  findEngine(): Engine;
  after(milliseconds: number, run: () => void): void;
};

const SLIDE_MS = 250;

/** The keyboard slides over the app's window, which keeps its size. The app hears of it and makes room itself. */
export const createKeyboard = ({ device, findEngine, after }: Surroundings) => {
  const isIos = device.platform === 'ios';
  let isUp = false;

  const getTop = (): number => device.height - (isUp ? device.keyboardHeight : 0);

  const describe = () => {
    const screenY = getTop();
    // An iPhone's keyboard keeps its height below the screen. Android counts from the bar at the bottom.
    const height = isIos
      ? device.keyboardHeight
      : Math.max(0, device.height - screenY - device.insets.bottom);
    const endCoordinates = { screenX: 0, screenY, width: device.width, height };
    return { duration: isIos ? SLIDE_MS : 0, easing: 'keyboard', endCoordinates };
  };

  return {
    isUp: () => isUp,
    /** What lies below cannot be touched. */
    getTop,
    move: (isWanted: boolean): void => {
      if (isUp === isWanted || device.hasKeys) return;
      isUp = isWanted;
      const name = isUp ? 'Show' : 'Hide';
      // Only an iPhone tells before.
      if (isIos) findEngine().emit(`keyboardWill${name}`, describe());
      after(SLIDE_MS, () => {
        if (isUp === isWanted) findEngine().emit(`keyboardDid${name}`, describe());
      });
    },
  };
};
