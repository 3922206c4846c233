/** Whose fault a failure is: the user's own connection is blamed only while it is known to be down. */
export const isOffline = ({ isNetworkReachable }: { isNetworkReachable: boolean | undefined }): boolean =>
  isNetworkReachable === false;
