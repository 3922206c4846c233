/** The broker's regulated entity that serves a user. */
export type RegulatoryLicence = 'asic' | 'scb' | 'dfsa' | 'cma' | 'cysec' | 'fca' | 'bafin';

/**
 * What getLicence falls back on when no account names an entity and the time zone is not in the
 * table below. The table has no asic entry, so a time zone leads to asic only through this
 * default: Australia/Sydney finds no country, the empty country finds no entity, and asic remains.
 * An unlisted zone anywhere else in the world ends here too, so a country left out of the table is
 * served by asic without any error.
 */
export const DEFAULT_LICENCE: RegulatoryLicence = 'asic';

/**
 * Countries by the entity that serves them, each with its time zones. Most engines still know two of the zones by
 * their former names, Calcutta and Saigon.
 */
const ENTITIES: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  dfsa: { 'United Arab Emirates': 'Asia/Dubai' },
  scb: {
    Hongkong: 'Asia/Hong_Kong',
    India: 'Asia/Kolkata Asia/Calcutta',
    Indonesia: 'Asia/Jakarta Asia/Jayapura Asia/Makassar Asia/Pontianak',
    Jamaica: 'America/Jamaica',
    Malaysia: 'Asia/Kuala_Lumpur Asia/Kuching',
    Pakistan: 'Asia/Karachi',
    Singapore: 'Asia/Singapore',
    'Viet Nam': 'Asia/Ho_Chi_Minh Asia/Saigon',
    'Sri Lanka': 'Asia/Colombo',
    Macau: 'Asia/Macau',
    Qatar: 'Asia/Qatar',
    Kuwait: 'Asia/Kuwait',
    Cambodia: 'Asia/Phnom_Penh',
    'Saudi Arabia': 'Asia/Riyadh',
    Brazil:
      'America/Araguaina America/Bahia America/Belem America/Boa_Vista America/Campo_Grande America/Cuiaba ' +
      'America/Eirunepe America/Fortaleza America/Maceio America/Manaus America/Noronha America/Porto_Velho ' +
      'America/Recife America/Rio_Branco America/Santarem America/Sao_Paulo',
    Colombia: 'America/Bogota',
    'Dominican Republic': 'America/Santo_Domingo',
    'Costa Rica': 'America/Costa_Rica',
    Ecuador: 'America/Guayaquil Pacific/Galapagos',
    Guatemala: 'America/Guatemala',
    Peru: 'America/Lima',
    Chile: 'America/Punta_Arenas America/Santiago Pacific/Easter',
    Mexico:
      'America/Bahia_Banderas America/Cancun America/Chihuahua America/Ciudad_Juarez America/Hermosillo ' +
      'America/Matamoros America/Mazatlan America/Merida America/Mexico_City America/Monterrey ' +
      'America/Ojinaga America/Tijuana',
    Panama: 'America/Panama',
    Turkey: 'Europe/Istanbul',
    Thailand: 'Asia/Bangkok',
    Mongolia: 'Asia/Choibalsan Asia/Hovd Asia/Ulaanbaatar',
    Taiwan: 'Asia/Taipei',
    Uzbekistan: 'Asia/Samarkand Asia/Tashkent',
  },
  cma: {
    Botswana: 'Africa/Gaborone',
    Ghana: 'Africa/Accra',
    Kenya: 'Africa/Nairobi',
    Nigeria: 'Africa/Lagos',
    'South Africa': 'Africa/Johannesburg',
    Tanzania: 'Africa/Dar_es_Salaam',
    Uganda: 'Africa/Kampala',
    Algeria: 'Africa/Algiers',
    Morocco: 'Africa/Casablanca Africa/El_Aaiun',
  },
  cysec: {
    Netherlands: 'Europe/Amsterdam',
    Ireland: 'Europe/Dublin',
    Romania: 'Europe/Bucharest',
    Slovakia: 'Europe/Bratislava',
    Cyprus: 'Asia/Famagusta Asia/Nicosia',
    Sweden: 'Europe/Stockholm',
    Czechia: 'Europe/Prague',
    Hungary: 'Europe/Budapest',
    Norway: 'Europe/Oslo',
    Poland: 'Europe/Warsaw',
    Denmark: 'Europe/Copenhagen',
    Spain: 'Europe/Madrid Africa/Ceuta Atlantic/Canary',
    Portugal: 'Atlantic/Azores Atlantic/Madeira Europe/Lisbon',
    Italy: 'Europe/Rome',
    France: 'Europe/Paris',
  },
  fca: {
    'United Kingdom': 'Europe/London',
    Switzerland: 'Europe/Zurich',
    Albania: 'Europe/Tirane',
  },
  bafin: { Austria: 'Europe/Vienna', Germany: 'Europe/Berlin Europe/Busingen' },
};

/**
 * Pairs of a country and its zones, with the entity dropped; locationLicence walks the table again
 * to get that back. The country's name is the only link between the two lookups: Asia/Calcutta
 * gives India, and India gives scb. Zones are split at single spaces, so a list joined from
 * several strings needs the space at the end of each piece, or two names fuse into one that no
 * phone reports. A country or zone entered twice raises no error; the later entry wins, so each
 * should stand under one entity only.
 */
const countries = Object.values(ENTITIES).flatMap((table) => Object.entries(table));

/** The country of a time zone. */
export const timezoneLocation: Readonly<Record<string, string>> = Object.fromEntries(
  countries.flatMap(([country, zones]) => zones.split(' ').map((zone) => [zone, country])),
);

/** The entity that serves a country. */
export const locationLicence: Readonly<Record<string, RegulatoryLicence>> = Object.fromEntries(
  Object.entries(ENTITIES).flatMap(([licence, table]) =>
    Object.keys(table).map((country) => [country, licence as RegulatoryLicence]),
  ),
);
