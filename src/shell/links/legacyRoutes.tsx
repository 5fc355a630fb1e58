import { Redirect } from 'expo-router';
import { MainTabRedirect, useDefaultMainTab } from '@/navigation/mainTabs';
import { usePageParams } from '@/navigation/usePageParams';
import { resolveLegacySettingsHref } from './legacySettings';
import { withQuery } from './withQuery';

/** Routes for addresses of the web app, as they stand in shared links and e-mails. */

export function DashboardIndexRoute() {
  const tab = useDefaultMainTab();
  return tab && <MainTabRedirect name={tab} />;
}

export const DashboardHomeRoute = () => <MainTabRedirect name="home" />;
export const DashboardAskRoute = () => <MainTabRedirect name="ask" />;
export const LegacyEpisodesRoute = () => <MainTabRedirect name="library" params={{ kind: 'episodes' }} />;
export const LegacyPodcastsRoute = () => <MainTabRedirect name="library" params={{ kind: 'podcasts' }} />;
export const LegacyClipsRoute = () => <MainTabRedirect name="library" params={{ kind: 'clips' }} />;
export const LegacyListsRoute = () => <MainTabRedirect name="library" params={{ kind: 'lists' }} />;

export const DashboardAskHistoryRoute = () => <Redirect href="/ask/history" />;
export const LegacyUploadRoute = () => <Redirect href="/upload" />;

export const DashboardAskQuestionRoute = () => <Redirect href={withQuery('/ask/q', usePageParams())} />;

export function LegacyExportTasksRoute() {
  const { filter, kind } = usePageParams();
  return <Redirect href={withQuery('/exports', { filter: filter || undefined, kind: kind || undefined })} />;
}

export function LegacySettingsRoute() {
  const { section } = usePageParams();
  return <Redirect href={resolveLegacySettingsHref(section)} />;
}

export function LegacySettingsRestRoute() {
  const { rest, section } = usePageParams();
  return <Redirect href={resolveLegacySettingsHref(section ?? rest)} />;
}
