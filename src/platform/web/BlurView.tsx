// Replaces expo-blur's BlurView (see metro.config.js). After a parent has faded in, Chrome shows sharp what lies behind.
// Any change of the element itself brings the blur back.
import type { BlurViewProps } from 'expo-blur';
import Host from 'expo-blur/build/BlurView.web';
import { useLayoutEffect, useRef } from 'react';

/** Those that may fade lie close above. */
const OBSERVED_PARENTS = 6;

export default function BlurView(props: BlurViewProps) {
  const frame = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const glass = frame.current!.firstElementChild as HTMLElement;
    const parents: HTMLElement[] = [];
    for (let parent = frame.current!.parentElement; parent && parents.length < OBSERVED_PARENTS;) {
      parents.push(parent);
      parent = parent.parentElement;
    }
    const areOpaque = () => parents.every(({ style }) => style.opacity === '' || Number(style.opacity) === 1);
    let wereOpaque = areOpaque();
    const observer = new MutationObserver(() => {
      const isEndOfFade = areOpaque() && !wereOpaque;
      wereOpaque = areOpaque();
      if (isEndOfFade) glass.style.transform = glass.style.transform ? '' : 'translateZ(0)';
    });
    for (const parent of parents) observer.observe(parent, { attributeFilter: ['style'] });
    return () => observer.disconnect();
  }, []);
  return (
    <div ref={frame} style={{ display: 'contents' }}>
      <Host {...props} />
    </div>
  );
}
