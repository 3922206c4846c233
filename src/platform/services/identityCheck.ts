/** How the provider's screens closed. */
export type IdentityCheckResult = {
  success: boolean;
  /** How far the check was, such as "Pending". */
  status: string;
  errorMsg?: string | null;
  errorType?: string | null;
};

type IdentityCheckOptions = {
  accessToken: string;
  /** The check can take longer than a token lives. */
  renewToken: () => Promise<string>;
  language: string;
  theme: object;
  /** What need not be asked for again. */
  email: string | undefined;
  /** Where the identity document is probably from, as in "ZAF". */
  country: string | undefined;
  isDebug: boolean;
  onStatusChanged: (status: string) => void;
};

export type IdentityCheck = {
  /** Resolves when the screens close. */
  launch: (options: IdentityCheckOptions) => Promise<IdentityCheckResult>;
  dismiss: () => void;
};

let sdk: Pick<IdentityCheck, 'dismiss'> | undefined;

/** The screens on which the identity provider looks at documents and faces. Browsers have only its web page. */
export const identityCheck: IdentityCheck | undefined = {
  launch: async ({ accessToken, renewToken, email, country, onStatusChanged, ...options }) => {
    const { init, reset } = await import('@sumsub/react-native-mobilesdk-module');
    // Or a check that was lost would keep all others from starting.
    reset();
    const started = init(accessToken, renewToken)
      .withHandlers({ onStatusChanged: ({ newStatus }) => onStatusChanged(newStatus) })
      .withDebug(options.isDebug)
      .withLocale(options.language)
      .withTheme(options.theme)
      .withApplicantConf(email ? { email } : {})
      .withPreferredDocumentDefinitions(country ? { IDENTITY: { country } } : {})
      .build();
    sdk = started;
    return started.launch();
  },
  dismiss: () => sdk?.dismiss(),
};
