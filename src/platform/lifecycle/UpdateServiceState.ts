/** What the update service knows. Descriptions of updates go to developers only, as the service words them. */
export type UpdateServiceState = {
  isUpdateAvailable: boolean;
  isUpdatePending: boolean;
  isChecking: boolean;
  isDownloading: boolean;
  lastCheckForUpdateTimeSinceRestart?: Date;
  currentlyRunning: unknown;
  availableUpdate?: unknown;
  downloadedUpdate?: unknown;
  checkError?: unknown;
  downloadError?: unknown;
};

/** The service that brings new code of the app over the air, as developers see and drive it. */
export type UpdateService = {
  /** Whether new code reaches this build. */
  readonly isEnabled: boolean;
  readonly runtimeVersion?: string;
  readonly channel?: string;
  readonly updateId?: string;
  readonly projectId?: string;
  readonly updatesUrl?: string;
  getState(): UpdateServiceState;
  subscribe(listener: () => void): () => void;
  check(): Promise<unknown>;
  fetch(): Promise<unknown>;
  /** Restarts the app into its newest code. */
  reload(): Promise<void>;
};
