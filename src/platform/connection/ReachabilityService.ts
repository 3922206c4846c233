/** Either may be unknown for a while. */
export type ReachabilityInfo = {
  isConnected: boolean | null | undefined;
  isInternetReachable: boolean | null | undefined;
};

/** Tells whether the device has a connection, and whether the internet is behind it. */
export interface ReachabilityService {
  /** Takes the address that answers with status 204 when the internet can be reached. To be called before any use. */
  configure(url: string | undefined): void;
  subscribe(listener: (info: ReachabilityInfo) => void): () => void;
  /** Looks afresh. */
  refresh(): Promise<ReachabilityInfo>;
}
