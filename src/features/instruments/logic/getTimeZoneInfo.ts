/** The device's time zone, in which trading sessions are shown, by its present offset: "GMT+5:30". */
export const getTimeZoneInfo = (): string => {
  const offset = -new Date().getTimezoneOffset();
  if (offset === 0) return 'GMT';
  const hours = Math.floor(Math.abs(offset) / 60);
  const minutes = Math.abs(offset) % 60;
  return `GMT${offset > 0 ? '+' : '-'}${hours}${minutes ? `:${String(minutes).padStart(2, '0')}` : ''}`;
};
