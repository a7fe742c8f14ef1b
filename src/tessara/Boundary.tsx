import {Component, type ReactNode} from 'react';

type Props = {
  /** When this changes, the view is drawn again after a failure. Give the record or the parameters that it shows. */
  of?: unknown;
  /** What stands in the place of a failed view; nothing, when not given. `retry` makes and draws the view anew. */
  renderFailure?: (retry: () => void) => ReactNode;
  children: ReactNode;
};

type State = {of: unknown; hasFailed: boolean};

/** Keeps a view that fails while drawing from taking everything around it away. */
export class Boundary extends Component<Props, State> {
  /** Called with every failure, and where it happened. The app sets it, to write its log. */
  static report: (error: unknown, where: string) => void = () => {};

  override state: State = {of: this.props.of, hasFailed: false};

  static getDerivedStateFromError(): Partial<State> {
    return {hasFailed: true};
  }

  static getDerivedStateFromProps({of}: Props, state: State): State | null {
    return of === state.of ? null : {of, hasFailed: false};
  }

  override componentDidCatch(error: unknown, {componentStack}: {componentStack?: string | null}) {
    Boundary.report(error, componentStack ?? '');
  }

  retry = (done?: () => void) => this.setState({hasFailed: false}, done);

  override render() {
    const {renderFailure, children} = this.props;
    return this.state.hasFailed ? renderFailure?.(() => this.retry()) : children;
  }
}
