/** Those whose events are shown until the user chooses others. */
export const MAJOR_ECONOMY_ISO2_CODES: readonly string[] =
  'US GB EU JP AU CA CH CN NZ CZ FR DE HK HU IN IT MX NO PL RU TR TH SG SA ZA KR ES SE AE'.split(' ');

const OTHER_ECONOMY_ISO2_CODES =
  'AR AT BD BE BG BH BR BW CL CO CR CY DK DO EC EE EG FI GH GR GT HR ID IE IL IS JM JO KE KW KZ LB LK LT LU LV ' +
  'MA MN MT MU MY NG OM PA PE PH PK PT PY QA RO RS SI SK TN TW TZ UA UG UY VE VN ZM';

/** All countries that have events. */
export const CALENDAR_COUNTRY_ISO2_CODES: readonly string[] = [
  ...MAJOR_ECONOMY_ISO2_CODES,
  ...OTHER_ECONOMY_ISO2_CODES.split(' '),
];
