import { createContext, useContext } from 'react';
import { type IllustrationColors, lightColors } from './colors';

export const MATERIALS = ['blue', 'paper', 'amber'] as const;

export type MaterialName = (typeof MATERIALS)[number];

/** `front` is the gradient from light to shade. */
type MaterialPaints = IllustrationColors[MaterialName] & { front: string };

type Paints = Omit<IllustrationColors, MaterialName> & Record<MaterialName, MaterialPaints>;

/** The colours of a drawing whose gradients carry this id. */
export const mixPaints = (colors: IllustrationColors, id: string): Paints => {
  const mix = (name: MaterialName) => ({ ...colors[name], front: `url(#${id}${name})` });
  return { ...colors, blue: mix('blue'), paper: mix('paper'), amber: mix('amber') };
};

export const PaintsContext = createContext(mixPaints(lightColors, ''));

export const usePaints = () => useContext(PaintsContext);
