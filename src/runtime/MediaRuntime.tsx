import { QueryClientProvider } from '@tanstack/react-query';
import { Component, useEffect, useLayoutEffect, useState, type ReactNode } from 'react';
import { queryClient } from '@/core/client/queryClient';
import { AppDatabaseProvider } from '@/core/database/AppDatabaseProvider';
import { LanguageProvider } from '@/core/language/LanguageProvider';
import { AuthProvider } from '@/core/session/AuthProvider';
import { SettingsProvider } from '@/core/settings/SettingsProvider';
import { CarAudioProvider } from '@/media-services/car/CarAudioProvider';
import { carConnection } from '@/media-services/car/carConnection';
import { ClipCaptureProvider } from '@/media-services/clips/ClipCaptureProvider';
import { OfflineProvider, usePlayerDownloads } from '@/media-services/offline/OfflineProvider';
import { PlayerProvider } from '@/playback/player/PlayerProvider';
import { mediaRuntimeReady } from './ready';

/**
 * The media root. It has no screen, and runs the services that live as long as the app. Each service may use those
 * around it.
 */
export function MediaRuntime() {
  const run = mediaRuntimeReady((state) => state.run);
  const ownsServices = useServiceOwnership();
  if (!run || !ownsServices) return null;
  return (
    <FallReporter key={run}>
      <QueryClientProvider client={queryClient}>
        <AppDatabaseProvider>
          <LanguageProvider>
            <AuthProvider>
              <SettingsProvider>
                <OfflineProvider>
                  <Player>
                    <ClipCaptureProvider>
                      <CarAudioProvider />
                      <Ready />
                    </ClipCaptureProvider>
                  </Player>
                </OfflineProvider>
              </SettingsProvider>
            </AuthProvider>
          </LanguageProvider>
        </AppDatabaseProvider>
      </QueryClientProvider>
    </FallReporter>
  );
}

/**
 * The system may mount a second media root while the first one runs. Only the first runs the services. When it unmounts,
 * the second takes over.
 */
function useServiceOwnership(): boolean {
  const [self] = useState({});
  const owner = mediaRuntimeReady((state) => state.owner);
  useLayoutEffect(() => {
    if (!owner) mediaRuntimeReady.setState({ owner: self });
  }, [owner, self]);
  useLayoutEffect(
    () => () => {
      if (mediaRuntimeReady.getState().owner === self) mediaRuntimeReady.setState({ owner: null });
    },
    [self],
  );
  return owner === self;
}

/** The player can't import downloads and car connection, which are above it. They are passed in here. */
function Player({ children }: { children: ReactNode }) {
  return (
    <PlayerProvider downloads={usePlayerDownloads()} car={carConnection}>
      {children}
    </PlayerProvider>
  );
}

/** When its effect runs, all providers around it have published their values. */
function Ready() {
  useEffect(() => {
    mediaRuntimeReady.setState({ ready: true });
    return () => mediaRuntimeReady.setState({ ready: false });
  }, []);
  return null;
}

/** Reports a crash of the media root to the screens. */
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
