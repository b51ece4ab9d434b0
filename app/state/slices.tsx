import { type ComponentType, type Context, useContext, useRef, useSyncExternalStore } from 'react';
import { haveSameMembers, type Published } from './Published';

type StateContext<Value extends object> = Context<Published<Value> | null>;

export function usePublished<Value extends object>(context: StateContext<Value>, message = 'A provider is missing') {
  const published = useContext(context);
  if (!published) throw new Error(message);
  return published;
}

/**
 * What a component needs of a part of the state: it is drawn again when that changes, and before whoever waited for the
 * change goes on. Without a selection it gets everything.
 */
export function useSlice<Value extends object, Slice>(
  context: StateContext<Value>,
  select: ((value: Value) => Slice) | undefined,
  message: string,
): Slice {
  const published = usePublished(context, message);
  const last = useRef<Slice>(undefined);
  return useSyncExternalStore(published.subscribe, () => {
    const next = select ? select(published.get()) : (published.get() as unknown as Slice);
    // A selection is often a new object with the old members.
    if (last.current === undefined || !haveSameMembers(last.current, next)) last.current = next;
    return last.current;
  });
}

/** Makes the wrapper that gives a class component what a hook returns, as a property. */
export function asProperty<Value extends object, Name extends string>(
  name: Name,
  useValue: <Slice = Value>(select?: (value: Value) => Slice) => Slice,
) {
  function withUse<Props extends Record<Name, Partial<Value>>>(
    Screen: ComponentType<Props>,
  ): ComponentType<Omit<Props, Name>>;
  function withUse<Slice, Props extends Record<Name, Slice>>(
    Screen: ComponentType<Props>,
    select: (value: Value) => Slice,
  ): ComponentType<Omit<Props, Name>>;
  function withUse<Props extends object>(Screen: ComponentType<Props>, select?: (value: Value) => unknown) {
    return function WithState(props: Omit<Props, Name>) {
      const slice = useValue(select);
      return <Screen {...({ [name]: slice, ...props } as Props)} />;
    };
  }
  return withUse;
}
