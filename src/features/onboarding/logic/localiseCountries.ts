import { getRegionName } from '#/platform/language/regionNames';
import type { KycAnswerOption } from './kycFields';
import type { KycCountryBlock } from './kycNationalityFields';

const CODE = /^[A-Z]{2}$/;

/** The country's name in the language, or as the client area calls it. */
export const localiseCountry = ({ id, title }: KycAnswerOption, locale: string): KycAnswerOption => {
  const code = id.trim().toUpperCase();
  return { id, title: (CODE.test(code) && getRegionName(code, locale)) || title || code };
};

/** By name, after those that most people choose. */
export const listCountries = (
  { answers, preferredIds }: KycCountryBlock,
  locale: string,
): KycAnswerOption[] => {
  const { compare } = new Intl.Collator(locale);
  const countries = answers
    .map((country) => localiseCountry(country, locale))
    .sort((one, other) => compare(one.title, other.title));
  const preferred = preferredIds.flatMap((wanted) => countries.find(({ id }) => id === wanted) ?? []);
  return [...preferred, ...countries.filter((country) => !preferred.includes(country))];
};
