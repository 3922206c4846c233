/*
 * Pins down how texts with HTML and placeholders become a title, subtext, main text and links. The
 * two helpers are tested by themselves first, then the resolver that combines them, against one
 * small set of texts.
 */
import { expect, it } from 'vitest';
import { parseHtmlAnchorLinks } from './parseHtmlAnchorLinks';
import { resolveTranslation } from './resolveTranslation';
import { stripHtmlTags } from './stripHtmlTags';

it('HTML becomes plain text with its paragraphs', () => {
  // The entity stays undecoded. Four line breaks in a row, from the paragraph's end and two br
  // tags, shrink to two.
  expect(stripHtmlTags('<p>A&nbsp;B</p ><p>  C\u200B</P><br/><br>D<i> </i>')).toBe('A&nbsp;B\n\nC\n\nD');
});

it('finds links however they are written', () => {
  // An empty link takes its address as label. The last three give nothing: a blank address,
  // another tag and another attribute.
  const html =
    '<a class="x" href="/a"><b>A</b></a> <A HREF=\'/b\'></A> <a href=/c target=_blank>C\n</a> ' +
    '<a href=" ">none</a> <abbr href="/d">D</abbr> <a data-href="/e">E</a>';
  expect(parseHtmlAnchorLinks(html)).toEqual([
    { href: '/a', label: 'A' },
    { href: '/b', label: '/b' },
    { href: '/c', label: 'C' },
  ]);
});

/**
 * The placeholder {Max} finds "filled-max" because its name is lowercased for the lookup; {unit}
 * has no text and vanishes.
 */
const texts = {
  plain: '<b>Name</b>',
  same: 'same',
  empty: '',
  links: 'Read <a href="/a">one</a> or <a href="/a">two</a>',
  filled: 'Leverage up to {Max} {unit}',
  'filled-max': '<i>1:30</i>',
  open: 'Hello {name}',
  document: '<a href="{address}">Terms</a>',
};

it.each([
  ['plain', undefined, undefined, { title: 'Name' }],
  ['same', 'Default', undefined, { title: 'Default' }],
  ['empty', '', undefined, { title: '' }],
  ['unknown', null, undefined, { title: 'unknown' }],
  ['links', undefined, undefined, { title: 'Read one or two', links: [{ href: '/a', label: 'one' }] }],
  [
    'filled',
    undefined,
    undefined,
    { title: 'Leverage up to', subtext: '1:30', mainText: 'Leverage up to 1:30' },
  ],
  [
    'filled',
    undefined,
    { Max: '$& 500' },
    { title: 'Leverage up to', subtext: '$& 500', mainText: 'Leverage up to $& 500' },
  ],
  ['open', undefined, undefined, { title: 'Hello {name}', mainText: 'Hello' }],
  ['open', undefined, { name: '' }, { title: 'Hello', subtext: '', mainText: 'Hello' }],
  [
    'document',
    undefined,
    { address: '/terms' },
    { title: 'Terms', subtext: '/terms', mainText: 'Terms', links: [{ href: '/terms', label: 'Terms' }] },
  ],
])('%s with the default %o and %o', (key, defaultText, substitutions, expected) => {
  // The value "$& 500" must arrive literally, although "$&" is a pattern in a replacement string.
  expect(resolveTranslation(texts, key, defaultText, substitutions)).toEqual(expected);
});

it('a text that is none is left out, as if the client area did not have it', () => {
  const texts = { a: 5, b: 'Pay {fee}', 'b-fee': {} } as unknown as Record<string, string>;
  expect(resolveTranslation(texts, 'a', 'Fee')).toEqual({ title: 'Fee' });
  expect(resolveTranslation(texts, 'b', '')).toMatchObject({ mainText: 'Pay' });
});
