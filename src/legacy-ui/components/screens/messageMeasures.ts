import { getScaleBasedOnDeviceWidth } from '#/legacy-ui/theme/buttonMeasures';

const ICON_SIZE = 60;

/** The measures of a message view. One with an icon size of its own, as a small chart has, scales as a whole. */
export const getMessageMeasures = (iconSize?: number) =>
  iconSize === undefined
    ? {
        iconSize: ICON_SIZE,
        belowIcon: 24,
        sides: 43.5,
        aboveSubMessage: 8,
        aboveButtons: 32,
        scaleFont: (size: number) => size,
      }
    : {
        iconSize,
        belowIcon: iconSize / 8,
        sides: iconSize / 4,
        aboveSubMessage: iconSize * 0.1,
        aboveButtons: iconSize / 4,
        scaleFont: getScaleBasedOnDeviceWidth,
      };
