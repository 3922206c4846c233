/** Marks links that belong to the attribution service. */
export const APPSFLYER_TAG = 'af_deeplink=true';

type Unsubscribe = () => void;
type Subscribe<Report> = (listener: (report: Report) => void) => Unsubscribe;

/** What is known of the campaign, under the service's names. */
type CampaignData = Readonly<Record<string, unknown>>;

export type DeepLinkReport = {
  /** "NOT_FOUND" when no campaign link led to the app. */
  deepLinkStatus: string;
  data: CampaignData;
};

export type InstallConversionReport = {
  /** "success" when the service could tell where the install came from. */
  status: string;
  data: CampaignData;
};

type AttributionStartOptions = {
  devKey: string | undefined;
  appId: string | undefined;
  isDebug: boolean;
  onInstallConversionDataListener: boolean;
  onDeepLinkListener: boolean;
};

/** Tells which campaign or link has brought the user. */
export type AttributionService = {
  setAdditionalData: (data: Readonly<Record<string, string>>) => void;
  start: (options: AttributionStartOptions) => Promise<unknown>;
  getInstallationId: (callback: (error: unknown, id?: string) => void) => void;
  /** Hands over a campaign link that came as an ordinary one. */
  attributeLink: (link: string, onSuccess: () => void, onFailure: (error: unknown) => void) => void;
  onDeepLink: Subscribe<DeepLinkReport>;
  onInstallConversionData: Subscribe<InstallConversionReport>;
  onInstallConversionFailure: Subscribe<unknown>;
  onAppOpenAttribution: Subscribe<unknown>;
  onAttributionFailure: Subscribe<unknown>;
};
