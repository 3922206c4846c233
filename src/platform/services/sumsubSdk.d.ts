/**
 * Types the parts of the Sumsub module that the app uses: `init` gives a builder, whose settings
 * can be chained until `build` returns what launches the check.
 */
declare module '@sumsub/react-native-mobilesdk-module' {
  type Sdk = {
    /**
     * Imported inline, since an import at the top would turn this declaration into an
     * augmentation.
     */
    launch: () => Promise<import('./identityCheck').IdentityCheckResult>;
    dismiss: () => void;
  };

  type Builder = {
    withHandlers: (handlers: { onStatusChanged: (event: { newStatus: string }) => void }) => Builder;
    withDebug: (isOn: boolean) => Builder;
    withLocale: (language: string) => Builder;
    withTheme: (theme: object) => Builder;
    withApplicantConf: (applicant: { email?: string }) => Builder;
    withPreferredDocumentDefinitions: (definitions: { IDENTITY?: { country: string } }) => Builder;
    build: () => Sdk;
  };

  export const init: (accessToken: string, onTokenExpired: () => Promise<string>) => Builder;
  /** Forgets a check whose screens have gone without a word. */
  export const reset: () => void;
}
