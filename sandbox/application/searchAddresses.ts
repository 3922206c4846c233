import places from './places.json' with { type: 'json' };

type Address = { streetNumber: string; streetName: string; city: string; zipCode: string; state?: string };

/** Where the number follows the street. */
const NUMBER_LAST = ['DEU', 'ESP', 'ITA', 'MEX'];
const NUMBERS = ['4', '18', '27'];

const simplify = (text: string): string =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replace(/ß/g, 'ss').toLowerCase();

const listStreets = (country: string): Omit<Address, 'streetNumber'>[] =>
  (
    (places as Record<string, (Omit<Address, 'streetName' | 'streetNumber'> & { streets: string[] })[]>)[
      country
    ] ?? []
  ).flatMap(({ streets, ...place }) => streets.map((streetName) => ({ streetName, ...place })));

const write = ({ streetNumber, streetName, city, zipCode }: Address, country: string): string =>
  NUMBER_LAST.includes(country)
    ? `${streetName} ${streetNumber}, ${zipCode} ${city}`
    : `${streetNumber} ${streetName}, ${city} ${zipCode}`;

const pack = (address: Partial<Address>): string =>
  Buffer.from(JSON.stringify(address)).toString('base64url');

/** Each word of the query begins a word of the address, and a number is that of the house. */
export const searchAddresses = (query: string, country: string, count: number) => {
  const words = simplify(query)
    .split(/[\s,]+/)
    .filter(Boolean);
  const number = words.find((word) => /^\d{1,4}[a-z]?$/.test(word));
  const wanted = words.filter((word) => word !== number);
  const found = listStreets(country)
    .filter((street) => {
      const parts = simplify(Object.values(street).join(' ')).split(' ');
      return wanted.length > 0 && wanted.every((word) => parts.some((part) => part.startsWith(word)));
    })
    .flatMap((street) => (number ? [number] : NUMBERS).map((streetNumber) => ({ streetNumber, ...street })))
    .map((address) => ({ suggestion: write(address, country), format: pack(address) }));
  // A place without a street, which nobody can live at.
  const box = wanted[0] === 'po' ? [{ suggestion: `PO Box ${number ?? 100}`, format: pack({}) }] : [];
  return [...box, ...found].slice(0, count);
};

/** The parts of a suggestion, or nothing for what none of them has. */
export const readAddress = (format: string): object | undefined => {
  try {
    return JSON.parse(Buffer.from(format, 'base64url').toString());
  } catch {
    return undefined;
  }
};
