/*
 * Connects one page object with the web view below it and the player above it. The wish (item,
 * rate and play state) goes down to the page, the frame's events go to the page's handlers, and
 * the controller and the status patches go up through the two callbacks.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { YoutubeController, YoutubeStatus } from '../engine/youtubeEngine';
import { createYoutubePage, type YoutubeFrame, type YoutubeWish } from './youtubePage';
import { YoutubeProxyFrame } from './YoutubeProxyFrame';

/** Shows and plays the player's current YouTube episode. Give it the player's own values and operations. */
export function YoutubePlayerView({
  item,
  onControllerChange,
  onStatusChange,
  rate,
  shouldPlay,
}: YoutubeWish & {
  /** Null when the view goes away. */
  onControllerChange: (controller: YoutubeController | null) => void;
  onStatusChange: (itemId: string, patch: Partial<YoutubeStatus>) => void;
}) {
  // Made once for each mounted view. Later props reach this same page through `want`.
  const [page] = useState(() => createYoutubePage({ item, rate, shouldPlay }));
  const frame = useRef<YoutubeFrame>(null);

  // Layout effects run before the plain effects below, so the page has its frame and listener
  // before the controller is handed out.
  useLayoutEffect(() => page.attach(frame.current), [page]);
  useLayoutEffect(() => page.listen(onStatusChange), [page, onStatusChange]);
  useEffect(() => {
    onControllerChange(page.controller);
    // This also runs when `onControllerChange` is another function, so a callback that stays the
    // same keeps the page from being left early.
    return () => {
      page.leave();
      onControllerChange(null);
    };
  }, [page, onControllerChange]);
  useEffect(() => page.want({ item, rate, shouldPlay }), [page, item, rate, shouldPlay]);

  return (
    <YoutubeProxyFrame
      ref={frame}
      accessibilityLabel={item.title}
      onError={page.handleError}
      onLoad={page.handleLoad}
      onMessage={page.handleMessage}
      onProcessGone={page.handleProcessGone}
      style={styles.frame}
    />
  );
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'center', aspectRatio: 16 / 9, backgroundColor: 'black', width: '100%' },
});
