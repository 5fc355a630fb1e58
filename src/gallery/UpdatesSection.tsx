import { useState } from 'react';
import { AboutScreen } from '@/features/account/AboutScreen';
import { AndroidUpdateProvider } from '@/features/account/updates/AndroidUpdateProvider';
import { AppButton } from '@/ui/Button';
import { Specimen } from './Specimen';

const OLD_RELEASE = { build: '1', version: '0.9.0' };

/** What a phone shows whose app did not come from a store. The browser build has no update channel. */
export function UpdatesSection() {
  const [isPhone, setPhone] = useState(false);
  return (
    <Specimen column title="The About page of an old version, and the notice of a new one">
      {isPhone ? (
        <AndroidUpdateProvider channel="stable" installed={OLD_RELEASE}>
          <AboutScreen />
        </AndroidUpdateProvider>
      ) : (
        <AppButton label="Start an old version" onPress={() => setPhone(true)} />
      )}
    </Specimen>
  );
}
