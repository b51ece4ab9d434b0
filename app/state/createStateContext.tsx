import { type ComponentType, createContext, useContext, useRef, useSyncExternalStore } from 'react';
import { haveSameMembers, type Published } from './Published';

type Select<Value, Slice> = (value: Value) => Slice;

/**
 * A part of the state as screens reach it. `use` is for function components; `withUse` gives a class component the same
 * as a property of that name. Without a selection they are drawn again whenever anything in it changes, with one only
 * when what they selected has changed.
 */
export function createStateContext<Value extends object, Name extends string>(name: Name, provider: string) {
  const Context = createContext<Published<Value> | null>(null);

  function useValue(): Value;
  function useValue<Slice>(select: Select<Value, Slice>): Slice;
  function useValue<Slice>(select?: Select<Value, Slice>) {
    const published = useContext(Context);
    if (!published) throw new Error(`${name} must be used inside a ${provider}`);
    const last = useRef<Value | Slice>(undefined);
    return useSyncExternalStore(published.subscribe, () => {
      const next = select ? select(published.get()) : published.get();
      // A selection is often a new object with the old members.
      if (last.current === undefined || !haveSameMembers(last.current, next)) last.current = next;
      return last.current;
    });
  }

  function withUse<Props extends Record<Name, Partial<Value>>>(
    Screen: ComponentType<Props>,
  ): ComponentType<Omit<Props, Name>>;
  function withUse<Slice, Props extends Record<Name, Slice>>(
    Screen: ComponentType<Props>,
    select: Select<Value, Slice>,
  ): ComponentType<Omit<Props, Name>>;
  function withUse<Props extends object>(Screen: ComponentType<Props>, select = (value: Value): unknown => value) {
    return function WithState(props: Omit<Props, Name>) {
      const slice = useValue(select);
      return <Screen {...({ [name]: slice, ...props } as Props)} />;
    };
  }

  return { Context, use: useValue, withUse };
}
