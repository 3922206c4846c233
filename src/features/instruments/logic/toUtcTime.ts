const WITHOUT_ZONE = /^(\d{4}-\d\d-\d\d)[T ]([\d:.]+)$/;

/** The connector's times are UTC, also where they name no zone. A form that is not known stays as it is. */
export const toUtcTime = (time: string): string =>
  // Prices come by the hundred, and most connectors name it.
  time.endsWith('Z') ? time : time.replace(WITHOUT_ZONE, '$1T$2Z');

export const withUtcTime = <Told extends { time: string }>(told: Told): Told => {
  const time = toUtcTime(told.time);
  return time === told.time ? told : { ...told, time };
};
