import { useLayoutEffect, useRef, type ReactNode } from 'react';

/** Open sheets, the upper ones last. */
const openDialogs: HTMLElement[] = [];

/**
 * Around the content of a sheet: names its dialog after the first heading, gives it the keyboard, keeps Tab inside, and
 * gives the keyboard back to where it was before.
 */
export function DialogFocus({ children }: { children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const dialog = content.current?.closest<HTMLElement>('[role=dialog]');
    if (!dialog) return;
    // The library's own heading is empty: on a phone it would be read out before the sheet's.
    dialog.removeAttribute('aria-labelledby');
    dialog.setAttribute('aria-label', content.current?.querySelector('h1, [role=heading]')?.textContent ?? '');
    return holdFocus(dialog);
  }, []);
  return (
    <div ref={content} style={{ display: 'contents' }}>
      {children}
    </div>
  );
}

function holdFocus(dialog: HTMLElement): () => void {
  const before = document.activeElement;
  dialog.style.outline = 'none';
  // A frame later: here it would hold up the opening sheet, since it needs the finished layout.
  const frame = requestAnimationFrame(() => {
    if (!dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true });
  });

  const keepTabInside = (event: KeyboardEvent) => {
    if (event.key !== 'Tab' || openDialogs.at(-1) !== dialog) return;
    const focused = document.activeElement;
    // A dialog over the sheet keeps its own focus.
    if (focused !== document.body && !dialog.contains(focused)) return;
    const stops = [...dialog.querySelectorAll<HTMLElement>(TAB_STOPS)].filter((stop) => stop.checkVisibility());
    const leaves = focused === (event.shiftKey ? stops[0] : stops.at(-1));
    if (!leaves && focused !== document.body && focused !== dialog) return;
    event.preventDefault();
    (event.shiftKey ? stops.at(-1) : stops[0])?.focus();
  };
  openDialogs.push(dialog);
  document.addEventListener('keydown', keepTabInside);
  return () => {
    cancelAnimationFrame(frame);
    openDialogs.splice(openDialogs.indexOf(dialog), 1);
    document.removeEventListener('keydown', keepTabInside);
    const hasFocus = document.activeElement === document.body || dialog.contains(document.activeElement);
    if (hasFocus && before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
}

const TAB_STOPS = 'a[href], button, input, select, textarea, [tabindex]:not([tabindex="-1"])';
