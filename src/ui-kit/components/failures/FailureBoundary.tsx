import { Component, type ComponentType, type ErrorInfo, type PropsWithChildren, type ReactNode } from 'react';
import { type KitServices, useKit } from '#/ui-kit/KitProvider';
import { TouchShieldView } from '../sheets/TouchShieldView';
import { FailedPartView } from './FailedPartView';

export type FallbackProps = { onRetry: () => void };

type FailureBoundaryProps = PropsWithChildren<{
  /** Stands in place of what cannot be drawn. */
  Fallback?: ComponentType<FallbackProps>;
  onFailure?: () => void;
}>;

type BoundaryProps = FailureBoundaryProps & { Fallback: ComponentType<FallbackProps> } & Pick<
    KitServices,
    'reportFailure'
  >;

type State = { hasFailed: boolean; retries: number };

class Boundary extends Component<BoundaryProps, State> {
  override state: State = { hasFailed: false, retries: 0 };
  private reported: string | undefined;

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    const failure = String(error);
    // Whoever tries again may meet the same one.
    if (failure !== this.reported) this.props.reportFailure?.(error, componentStack);
    this.reported = failure;
    this.props.onFailure?.();
  }

  private readonly retry = (): void =>
    this.setState(({ retries }) => ({ hasFailed: false, retries: retries + 1 }));

  override render(): ReactNode {
    const { children, Fallback, reportFailure } = this.props;
    const { hasFailed, retries } = this.state;
    // Where nobody hears of it, the children fail once more, and the failure travels on.
    if (hasFailed && reportFailure) return <Fallback onRetry={this.retry} />;
    return (
      <>
        {children}
        {/* A second tap on "Try again" must not trade with the button that has come in its place. */}
        {retries > 0 && <TouchShieldView key={retries} />}
      </>
    );
  }
}

/** What fails in it while it is drawn takes nothing else along. It is tried again only when the user says so. */
export const FailureBoundary = ({ Fallback = FailedPartView, ...props }: FailureBoundaryProps) => (
  <Boundary {...props} Fallback={Fallback} reportFailure={useKit().reportFailure} />
);

const Nothing = () => null;

/**
 * For what is only there at times, over or beside the rest: when it fails, it is not there. It stands inside of what
 * opens and closes the part, so that each opening is a new try.
 */
export const OptionalPart = (props: Omit<FailureBoundaryProps, 'Fallback'>) => (
  <FailureBoundary {...props} Fallback={Nothing} />
);
