/*
 * Serves a flag as SVG for a two-letter code, with the plain drawing where a code has no design of
 * its own.
 */
import { designs, plain } from '../flags/designs.ts';
import { HEIGHT, WIDTH } from '../flags/shapes.ts';
import type { Routes } from './Routes.ts';

const PICTURE_WIDTH = 160;

/** The flags of countries. They are drawings, whatever the address says, and every program looks at the type. */
export const flagImages: Routes = (server) => {
  server.get<{ Params: { file: string } }>('/flag-images/w160/:file', ({ params }, reply) => {
    // "de.png" gives "de". Without a match exec returns null, and the empty array leaves the code
    // undefined.
    const [, code] = /^([a-z]{2})\.png$/.exec(params.file) ?? [];
    if (!code) return reply.code(404).send({ message: 'Two small letters and ".png" are expected' });
    const draw = Object.hasOwn(designs, code) ? designs[code]! : plain;
    // The height follows from the drawing's proportions.
    const size = `width="${PICTURE_WIDTH}" height="${Math.round((PICTURE_WIDTH * HEIGHT) / WIDTH)}"`;
    return reply
      .type('image/svg+xml')
      .header('Cache-Control', 'max-age=86400')
      .send(
        `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${WIDTH} ${HEIGHT}">${draw()}</svg>`,
      );
  });
};
