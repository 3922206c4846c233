export type MonitoringAttributes = Readonly<Record<string, unknown>>;

type MonitoredError = {
  message: string;
  /** Where it arose: in a request, or in the app's own code. */
  source: 'network' | 'source';
  stack: string;
  attributes?: MonitoringAttributes;
  timestampMs: number;
};

/** An error on its way to the service. */
export type ErrorEvent = { message?: string; stacktrace?: string };

/** A network request on its way to the service, with the request object behind it. */
export type ResourceEvent = { context: object; resourceContext?: unknown };

export type MonitoringConfiguration = {
  clientToken: string;
  applicationId: string;
  environment: string;
  /** The version of the running code, when an update has replaced the installed one. */
  version?: string;

  /** Whether taps, requests, errors, crashes and what happens in the background are recorded by themselves. */
  isTrackingEnabled: boolean;
  /** In percent. */
  sessionSampleRate: number;
  resourceTraceSampleRate: number;
  longTaskThresholdMs: number;
  /** Requests to these hosts carry the headers by which the back ends continue a trace. */
  firstPartyHosts: readonly string[];
  /** Null drops the event. */
  mapError: <Event extends ErrorEvent>(event: Event) => Event | null;
  mapResource: <Event extends ResourceEvent>(event: Event) => Event;
};

type MonitoredUser = { id: string; name?: string; email?: string; extraInfo?: MonitoringAttributes };

/** What the app tells the monitoring service. Everything may be called before the service has started. */
export interface MonitoringService {
  /** Resolves once the service records. */
  start(configuration: MonitoringConfiguration): Promise<void>;

  // Reports, which never fail their callers

  /** A tap is only for controls whose taps the service does not notice by itself. */
  addAction(name: string, attributes?: MonitoringAttributes, type?: 'tap'): Promise<void>;
  addError(error: MonitoredError): Promise<void>;
  logInfo(message: string, attributes: MonitoringAttributes): Promise<void>;
  startView(view: { key: string; name: string; attributes?: MonitoringAttributes }): Promise<void>;

  // What goes with every report from now on

  addAttributes(attributes: MonitoringAttributes): Promise<void>;
  setUser(user: MonitoredUser | undefined): Promise<void>;
  setAccount(id: string | undefined): Promise<void>;

  /** Whether taps on controls are recorded by themselves. */
  setInteractionTracking(isOn: boolean): void;
}
