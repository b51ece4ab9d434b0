import { Component } from 'react';

type NavigationParams<Props> = Props extends { route: { params: infer Params } }
  ? undefined extends Params
    ? Partial<NonNullable<Params>>
    : Params
  : { readonly [name: string]: unknown };

/** The base of screens and their parts: they can wait for a change of their state, and ask what they were opened with. */
export class PromiseComponent<Props = object, State = object> extends Component<Props, State> {
  /** Ends each wait for a change that isn't drawn yet. */
  private readonly pending = new Set<() => void>();
  protected isClosed = false;

  constructor(props: Props, context?: unknown) {
    super(props, context);

    // React forgets the changes of a component that closes, and who waits for one would wait forever. Hooked in here, so
    // that subclasses can have a `componentWillUnmount` (as a method) without calling ours.
    const { componentDidMount, componentWillUnmount } = this;
    this.componentDidMount = () => {
      this.isClosed = false;
      return componentDidMount?.call(this);
    };
    this.componentWillUnmount = () => {
      this.isClosed = true;
      for (const complete of [...this.pending]) complete();
      return componentWillUnmount?.call(this);
    };
  }

  /** Completes once the change is applied, or at once when the component has closed. */
  promisedSetState<Key extends keyof State>(change: Pick<State, Key> | State | null): Promise<void> {
    if (this.isClosed) return Promise.resolve();
    return new Promise((resolve) => {
      const complete = () => {
        this.pending.delete(complete);
        resolve();
      };
      this.pending.add(complete);
      this.setState(change, complete);
    });
  }

  /** What the screen was opened with; empty for anything else. */
  getNavigationParams(): NavigationParams<Props> {
    const { navigation } = this.props as { navigation?: { state?: { params?: object } } };
    return (navigation?.state?.params ?? {}) as NavigationParams<Props>;
  }
}
