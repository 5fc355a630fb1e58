import { Component, useEffect, type ReactNode } from 'react';
import { mediaRuntimeReady } from './ready';

/** The media root: the services that live as long as the app, without a screen. */
export function MediaRuntime() {
  const run = mediaRuntimeReady((state) => state.run);
  if (!run) return null;
  return (
    <FallReporter key={run}>
      <Ready />
    </FallReporter>
  );
}

/** Innermost of the tree: an ordinary effect, so every provider has published its value when it runs. */
function Ready() {
  useEffect(() => {
    mediaRuntimeReady.setState({ ready: true });
    return () => mediaRuntimeReady.setState({ ready: false });
  }, []);
  return null;
}

/** Hands a fall of the media root to the screens, which have no other way to hear of it. */
class FallReporter extends Component<{ children: ReactNode }, { hasFallen: boolean }> {
  state = { hasFallen: false };
  static getDerivedStateFromError = () => ({ hasFallen: true });
  componentDidCatch(error: Error) {
    mediaRuntimeReady.setState({ error });
  }
  render() {
    return this.state.hasFallen ? null : this.props.children;
  }
}
