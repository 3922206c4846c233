import type { ReactNode } from 'react';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

/** A country is a record of its owner's, who says how to read it. */
export type CountryReaders<Option> = {
  getCountryNameFromOption?: (option: Option) => string;
  getCountryPrefixFromOption: (option: Option) => string;
  renderCountryIcon: (option: Option, icon: { size: number }) => ReactNode;
};

/** Countries alone, or with the prefixes of their phone numbers. */
export type CountryPickerType = 'country' | 'countryPhonePrefix';

export const getPickerLabel = <Option>(
  pickerType: CountryPickerType,
  option: Option,
  getPrefix: (option: Option) => string,
  getName: (option: Option) => string,
): string =>
  pickerType === 'countryPhonePrefix' ? `${getPrefix(option)} ${getName(option)}` : getName(option);

/** The rows' sizes, by which the list finds any of them without measuring. */
export const getRowMetrics = ({ spacing, typeface }: UIKitTheme, fontScale: number) => {
  const rowGap = spacing[8];
  const labelLineHeight = typeface.label.xs.fontSize * 1.6;
  const rowHeight = 2 * spacing[12] + 2 * spacing[2] + labelLineHeight * fontScale;
  return { rowGap, labelLineHeight, rowHeight, stride: rowHeight + rowGap };
};

/** The same for every language: in a Turkish one, the lower case of "Ireland" would begin with another letter. */
const normaliseForSearch = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036F]/g, '');

type Search<Option> = { options: Option[]; query: string; getLabel: (option: Option) => string };

/** The options that begin with the query or, when there are none, those that hold it anywhere. */
export const filterCountryOptions = <Option>({ options, query, getLabel }: Search<Option>): Option[] => {
  const wanted = normaliseForSearch(query.trim());
  if (!wanted) return options;
  const matches = options
    .map((option) => ({ option, position: normaliseForSearch(getLabel(option)).indexOf(wanted) }))
    .filter(({ position }) => position >= 0);
  const atStart = matches.filter(({ position }) => position === 0);
  return (atStart.length > 0 ? atStart : matches).map(({ option }) => option);
};
