import repeat from 'lucide/dist/esm/icons/repeat.mjs';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';

/** Marks an alert that goes on watching after it has fired. */
export const RepeatIcon = drawLines(repeat);
