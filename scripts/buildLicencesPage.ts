/*
 * Builds one HTML page of licences from the lock file and the installed package folders. The lock
 * file tells which packages are more than development tools, and the folders give the licence
 * texts. Packages are sorted, stripped of repeats and escaped before they go into the page.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

type Package = { version: string; dev?: boolean; devOptional?: boolean; license?: string };

/**
 * Fits LICENSE, LICENCE.md, LICENSE-MIT and NOTICE.txt, but not licenses.json, since only a dot or
 * a hyphen may follow the word.
 */
const LICENCE_FILE = /^(licen[cs]e|copying|notice)([.-].*)?$/i;

const STYLE = `
  body { font: 14px system-ui; margin: 0; padding: 16px; color: #0d0d26; background: #fff }
  a { color: inherit } summary { padding: 12px 0 } pre { white-space: pre-wrap; overflow-wrap: anywhere }
  @media (prefers-color-scheme: dark) { body { color: #fff; background: #000b1c } }`;

/** The chart library's licence wants its notice and this link shown to users. Its package lacks the notice. */
// Needed until lightweight-charts comes with its NOTICE file.
const CHART_NOTICE = `<p>TradingView Lightweight Charts™<br>Copyright (c) 2026 TradingView, Inc.
<a href="https://www.tradingview.com/" target="_blank" rel="noreferrer">https://www.tradingview.com/</a></p>`;

/**
 * The ampersand goes first, or the one in a fresh &lt; would be escaped again.
 */
const escapeHtml = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/**
 * Several files are joined, and a folder without any gives an empty text.
 */
const readLicence = (folder: string): string =>
  readdirSync(folder)
    .filter((name) => LICENCE_FILE.test(name))
    .map((name) => readFileSync(join(folder, name), 'utf8').trim())
    .join('\n\n');

/** The page that names the open-source software in the app, each package with its licence. */
export const buildLicencesPage = (root: string): string => {
  const { packages } = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8'));
  // The empty path is the project itself. Packages that are listed but not installed have no
  // folder to read.
  const entries = Object.entries<Package>(packages)
    .filter(([path, { dev, devOptional }]) => path && !dev && !devOptional && existsSync(join(root, path)))
    .map(([path, { version, license = '' }]) => {
      const name = `${path.split('node_modules/').at(-1)} ${version}`;
      return { name, license, text: readLicence(join(root, path)) };
    })
    .sort((one, other) => one.name.localeCompare(other.name));
  // The same name and version installed in several places appears once.
  const list = [...new Map(entries.map((entry) => [entry.name, entry])).values()].map(
    ({ name, license, text }) =>
      `<details><summary>${escapeHtml(name)} (${escapeHtml(license)})</summary><pre>${escapeHtml(text)}</pre></details>`,
  );
  return `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Open source licenses</title><style>${STYLE}</style>${CHART_NOTICE}${list.join('\n')}</html>`;
};
