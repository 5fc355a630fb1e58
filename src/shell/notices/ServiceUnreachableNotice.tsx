/*
 * Listens to the reachability of the service and remembers, within one subscription, whether the
 * current outage was told. A report that the service is reachable ends the outage.
 */
import { useEffect, useEffectEvent } from 'react';
import { getServiceHost, subscribeServiceReachability } from '@/core/client/reachability';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { getAppState } from '@/platform/appState';
import { useToast } from '@/ui/toast/ToastProvider';

/** Shows one toast for each outage, while the app is in front. */
export function ServiceUnreachableNotice() {
  const showToast = useToast();
  const { t } = useTranslation();
  // Reads the latest `t` and `showToast` without being a dependency. With them as dependencies, a
  // change of language would subscribe again and forget `hasToldOutage`.
  const tell = useEffectEvent(() =>
    showToast(t('common.serviceUnreachableToast', { host: getServiceHost(runtimeConfig.apiUrl) })),
  );
  useEffect(() => {
    let hasToldOutage = false;
    return subscribeServiceReachability((isReachable) => {
      if (isReachable) {
        hasToldOutage = false;
      } else if (!hasToldOutage && getAppState() === 'active') {
        // Set only when a toast is shown, so an outage that began in the background can still be
        // told by a later report.
        hasToldOutage = true;
        tell();
      }
    });
  }, []);
  return null;
}
