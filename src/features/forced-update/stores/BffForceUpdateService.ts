/**
 * Fetches the minimum build number and checks its type at run time, since the answer of the server
 * is typed as unknown until then.
 */
type BffClient = { getMinAppVersion: () => Promise<{ minVersionCode: unknown }> };

/** Asks for the lowest build number that may still be used. */
export class BffForceUpdateService {
  private readonly bffClient: BffClient;

  constructor(bffClient: BffClient) {
    this.bffClient = bffClient;
  }

  async fetchMinAppVersion(): Promise<{ minVersionCode: number }> {
    const { minVersionCode } = await this.bffClient.getMinAppVersion();
    // The text "121" is refused too, not converted. The throw comes before the view model stores
    // anything, so the number kept earlier stays.
    if (typeof minVersionCode === 'number') return { minVersionCode };
    throw new Error(
      `[BffForceUpdateService] minVersionCode should be number, but received ${minVersionCode}`,
    );
  }
}
