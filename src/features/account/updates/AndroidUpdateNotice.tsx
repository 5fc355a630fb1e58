import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type { AndroidRelease } from '@/core/client/records/account';
import { openWebAddress } from '@/core/links/openWebAddress';
import { noteFailure } from '@/core/noteFailure';
import {
  getAndroidReleaseQuery,
  isAndroidUpdateAvailable,
  type AndroidUpdateChannel,
  type InstalledRelease,
} from './androidRelease';
import { AndroidUpdateSheet } from './AndroidUpdateSheet';
import { useAndroidUpdateSnooze } from './useAndroidUpdateSnooze';

type AndroidUpdateNoticeProps = {
  channel: AndroidUpdateChannel;
  installed: InstalledRelease;
  /** An update that the listener asked for. It shows even if it was put off. */
  found: AndroidRelease | null;
  onPutOff: () => void;
};

/** Looks for a new version once a day, and shows it until the listener takes it or puts it off. */
export function AndroidUpdateNotice({ channel, installed, found, onPutOff }: AndroidUpdateNoticeProps) {
  const { data: latest } = useQuery(getAndroidReleaseQuery(channel));
  const { putOff, snoozedBuild } = useAndroidUpdateSnooze();
  const isDue =
    !!latest &&
    snoozedBuild !== undefined &&
    latest.build !== snoozedBuild &&
    isAndroidUpdateAvailable(latest, installed);
  const release = found ?? (isDue ? latest : null);

  // The sheet keeps its content while it closes.
  const [shown, setShown] = useState(release);
  if (release && release !== shown) setShown(release);
  if (!shown) return null;

  const later = () => {
    if (release) putOff(release.build);
    onPutOff();
  };
  const download = () => {
    openWebAddress(shown.downloadUrl).catch((error) => noteFailure('update: open the download', error));
    later();
  };
  return <AndroidUpdateSheet onDownload={download} onLater={later} release={shown} visible={release !== null} />;
}
