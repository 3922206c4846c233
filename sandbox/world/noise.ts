/** The text as a number of 32 bits, from which its own noise grows. */
export const hashText = (text: string, seed = 0): number => {
  let hash = seed ^ 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  return hash;
};

/** Always the same number from -1 to 1 for the same seed and index. */
export const noise = (seed: number, index: number): number => {
  let hash = Math.imul(seed ^ (index | 0), 0x9e3779b1);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return (hash ^ (hash >>> 16)) / 0x80000000;
};

const SHORTEST_WAVE = 0.25;
const WAVES = 13;
// Makes the usual change over one second 1.
const SCALE = 1.24;

/**
 * Where a random walk is after so many seconds. Waves of noise, each four times as long as the one before,
 * look like a walk at every scale, and yet any moment can be asked for, in any order, and always gives the
 * same. Past the longest wave, some months, the walk keeps turning back to 0.
 */
export const walk = (seed: number, seconds: number): number => {
  let sum = 0;
  let length = SHORTEST_WAVE;
  for (let wave = 0; wave < WAVES; wave++) {
    const waveSeed = Math.imul(seed + wave, 0x27d4eb2f);
    const position = seconds / length + (waveSeed & 0xff) / 0x100;
    const index = Math.floor(position);
    const from = noise(waveSeed, index);
    sum += Math.sqrt(length) * (from + (noise(waveSeed, index + 1) - from) * (position - index));
    length *= 4;
  }
  return SCALE * sum;
};
