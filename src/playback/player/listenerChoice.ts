let choices = 0;

/**
 * Call it at the moment when the listener chooses what to hear. Often the service must be asked before that can play.
 * The returned function tells after the `await` whether the listener has chosen again: then the late answer must not
 * play.
 */
export function noteListenerChoice(): () => boolean {
  const own = ++choices;
  return () => own !== choices;
}
