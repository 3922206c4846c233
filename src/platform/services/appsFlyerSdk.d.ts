type Listen<Report> = (listener: (report: Report) => void) => () => void;

/** As much of the attribution service's library as the app uses. */
export const appsFlyerSdk: {
  initSdk: (options: {
    devKey: string;
    appId?: string;
    isDebug: boolean;
    onInstallConversionDataListener: boolean;
    onDeepLinkListener: boolean;
  }) => Promise<unknown>;
  setAdditionalData: (data: object, onSuccess: () => void) => void;
  getAppsFlyerUID: (callback: (error: unknown, id?: string) => void) => void;
  performOnAppAttribution: (link: string, onSuccess: () => void, onFailure: (error: unknown) => void) => void;
  onDeepLink: Listen<
    | { deepLinkStatus: 'FOUND'; data: Record<string, unknown> }
    | { deepLinkStatus: 'NOT_FOUND' | 'ERROR'; data: string }
  >;
  onInstallConversionData: Listen<
    { status: 'success'; data: Record<string, unknown> } | { status: 'failure'; data: string }
  >;
  onInstallConversionFailure: Listen<unknown>;
  onAppOpenAttribution: Listen<unknown>;
  onAttributionFailure: Listen<unknown>;
};
