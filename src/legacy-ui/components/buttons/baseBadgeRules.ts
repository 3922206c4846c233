export type BadgeCount = number | string;

const LONGEST = 3;
const MANY = '999+';

/** What the badge says. An empty text means that there is no badge. */
export const getBadgeText = (count: BadgeCount = ''): string => {
  const text = String(count);
  if (text === '0') return '';
  return text.length > LONGEST ? MANY : text;
};

/** How far a badge over a corner is from the end of what it marks. Longer counts reach out further. */
export const getCornerOffset = (badgeText: string): number =>
  badgeText.length > LONGEST ? -2 : 10 - (badgeText.length - 2) * 5;
