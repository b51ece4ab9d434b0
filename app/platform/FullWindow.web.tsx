import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { FullWindowProps } from './FullWindow.types';

/** The browser's own dialog: on a computer, everything else stays within the column of the app. */
export function FullWindow({ label, onEscape, children }: FullWindowProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  useLayoutEffect(() => {
    const shown = dialog.current;
    shown?.showModal();
    // The dialog itself, and not its first control: a player would show its controls for that.
    shown?.focus();
    // Gives the focus back to whatever opened it.
    return () => shown?.close();
  }, []);
  return (
    <dialog
      ref={dialog}
      tabIndex={-1}
      aria-label={label}
      onCancel={(event) => {
        // The dialog closes when its component goes.
        event.preventDefault();
        ignoreRelease();
        onEscape();
      }}
      style={look}
    >
      {children}
    </dialog>
  );
}

/** Pop-ups close when the key is released, also one that has waited below and that nobody has read yet. */
const ignoreRelease = () =>
  window.addEventListener('keyup', (event) => event.stopPropagation(), { capture: true, once: true });

const look: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  padding: 0,
  border: 0,
  overflow: 'hidden',
  background: 'none',
};
