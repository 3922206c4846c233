const DAY = /^\d{4}-\d{2}-\d{2}$/;

/** Whether a text such as "1990-03-07" names a day that there is. */
export const isDay = (text: unknown): text is string => {
  if (typeof text !== 'string' || !DAY.test(text)) return false;
  const date = new Date(`${text}T00:00:00Z`);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(text);
};

/** In whole years, on the day of this moment. */
export const getAge = (birthday: string, now: number): number => {
  const today = new Date(now).toISOString().slice(0, 10);
  const years = Number(today.slice(0, 4)) - Number(birthday.slice(0, 4));
  return today.slice(5) < birthday.slice(5) ? years - 1 : years;
};
