/*
 * Starts a second unpacking into the same folder once the first has begun to write, and asks both
 * browsers for their version.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { expect, it, onTestFinished } from 'vitest';
import { unpackBrowser } from '../unpackBrowser.ts';

it('gives a whole browser to a run that comes while another still unpacks it', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'fresh-machine-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const askVersion = async () => execFileSync(await unpackBrowser(folder), ['--version']).toString();
  const isBeingWritten = () =>
    readdirSync(folder, { recursive: true, withFileTypes: true }).some(({ name }) => name === 'chromium');

  const first = askVersion();
  // Waiting for the name chromium puts the second call in the middle of the first one's work.
  while (!isBeingWritten()) await wait(10);
  const versions = await Promise.all([first, askVersion()]);

  expect(versions).toEqual([expect.stringContaining('Chromium'), expect.stringContaining('Chromium')]);
  // A single entry means that neither run has left working files beside the result.
  expect(readdirSync(folder)).toHaveLength(1);
});
