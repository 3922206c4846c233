import { logger } from '#/logging/logger';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';

export interface IpCountryProvider {
  /** The two-letter code, or null when it cannot be found out. */
  getCountryCode(): Promise<string | null>;
}

/** The country that the phone's address belongs to: a first guess at where somebody lives. */
export class BffIpCountryService implements IpCountryProvider {
  private readonly bffClient: Pick<BffHttpClient, 'getGuestIpInfo'>;

  constructor(bffClient: Pick<BffHttpClient, 'getGuestIpInfo'>) {
    this.bffClient = bffClient;
  }

  async getCountryCode(): Promise<string | null> {
    try {
      logger.info('[BffIpCountryService] [BffIpCountry] GET v1/geolocation/guest/ip-info');
      const { countryCode: rawCountryCode } = await this.bffClient.getGuestIpInfo();
      const countryCode = rawCountryCode?.trim() || null;
      logger.info('[BffIpCountryService] [BffIpCountry] response', { countryCode, rawCountryCode });
      return countryCode;
    } catch (error) {
      logger.warn('[BffIpCountryService] Request failed; IP pre-pop skipped:', error);
      return null;
    }
  }
}
