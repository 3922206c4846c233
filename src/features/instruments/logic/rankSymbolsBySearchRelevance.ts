export type LowerCasedSymbol = {
  symbolName: string;
  nameLower: string;
  descriptionLower?: string;
  aliasesLower?: string;
};

const PLAIN_WORDS = /^[a-z0-9]+(?: [a-z0-9]+)*$/;
const BEYOND_ASCII = /[\u0080-\uffff]/;
const ACCENTS = /[\u0300-\u036f]/g;
const APOSTROPHES = /['’]/g;
/** Not "&": "S&P" is one word. */
const SEPARATORS = /[\s,;:./\\|()_-]+/g;

/** "l'oréal - s.a." becomes " loreal s a ". With a blank before it, a text matches only where a word begins. */
const toWords = (text: string): string => {
  // Most texts need none of the work below, which the first keystroke would pay for.
  if (PLAIN_WORDS.test(text)) return ` ${text} `;
  const plain = BEYOND_ASCII.test(text) ? text.normalize('NFKD').replace(ACCENTS, '') : text;
  return ` ${plain} `.replace(APOSTROPHES, '').replace(SEPARATORS, ' ');
};

const join = (words: string): string => words.replaceAll(' ', '');

const prepareSymbol = ({
  symbolName,
  nameLower,
  descriptionLower = '',
  aliasesLower = '',
}: LowerCasedSymbol) => {
  const name = toWords(nameLower);
  const aliases = aliasesLower && toWords(aliasesLower);
  const description = toWords(descriptionLower);
  return {
    symbolName,
    nameLower,
    name,
    joinedName: join(name),
    aliases,
    description,
    all: name + aliases + description,
  };
};

const prepareQuery = (text: string) => {
  const phrase = toWords(text).trimEnd();
  const words = phrase.split(' ').slice(1);
  return {
    text,
    phrase,
    wholePhrase: `${phrase} `,
    joined: join(phrase),
    words,
    wordStarts: words.map((word) => ` ${word}`),
  };
};

type Candidate = ReturnType<typeof prepareSymbol>;
type Query = ReturnType<typeof prepareQuery>;

/** The ways to match, the best first. */
const MATCHES: readonly ((candidate: Candidate, query: Query) => boolean)[] = [
  ({ nameLower }, { text }) => nameLower === text,
  // "eur/usd" for EURUSD
  ({ joinedName }, { joined }) => joinedName === joined,
  // "sap" for SAP.DE
  ({ name }, { wholePhrase }) => name.startsWith(wholePhrase),
  ({ joinedName }, { joined }) => joinedName.startsWith(joined),
  ({ aliases }, { phrase }) => aliases.includes(phrase),
  ({ description }, { phrase }) => description.startsWith(phrase),
  ({ description }, { phrase }) => description.includes(phrase),
  // "dollar gold": in any order and any field
  ({ all }, { wordStarts }) => wordStarts.every((start) => all.includes(start)),
  ({ joinedName }, { joined }) => joinedName.includes(joined),
  ({ all }, { words }) => words.every((word) => all.includes(word)),
];

/** One list is searched again at every keystroke, so its texts are taken apart only once. */
const preparedLists = new WeakMap<readonly LowerCasedSymbol[], Candidate[]>();

/** The names of the instruments that match a lower-case query, the best first. Equals keep their order. */
export const rankSymbolsBySearchRelevance = (
  symbols: readonly LowerCasedSymbol[],
  text: string,
): string[] => {
  const query = prepareQuery(text);
  if (!query.joined) return [];
  const candidates = preparedLists.get(symbols) ?? symbols.map(prepareSymbol);
  preparedLists.set(symbols, candidates);

  const ranks = MATCHES.map((): string[] => []);
  const [firstWord = ''] = query.words;
  for (const candidate of candidates) {
    // Every match passes this test, and most instruments end at it.
    if (!candidate.all.includes(firstWord) && !candidate.joinedName.includes(query.joined)) continue;
    const rank = MATCHES.findIndex((matches) => matches(candidate, query));
    if (rank >= 0) ranks[rank]?.push(candidate.symbolName);
  }
  return ranks.flat();
};
