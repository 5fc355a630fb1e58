import { Redirect, useLocalSearchParams } from 'expo-router';
import { MainTabRedirect, useDefaultMainTab } from '@/navigation/mainTabs';
import { resolveLegacySettingsHref } from './legacySettings';

/** Addresses of the web app, which travel in shared links and e-mails, and where each leads in this app. */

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

export function DashboardAskQuestionRoute() {
  const params = useLocalSearchParams();
  return <Redirect href={{ pathname: '/ask/q', params }} />;
}

export function LegacyExportTasksRoute() {
  const { filter, kind } = useLocalSearchParams<{ filter?: string; kind?: string }>();
  const params = { ...(filter && { filter }), ...(kind && { kind }) };
  return <Redirect href={{ pathname: '/exports', params }} />;
}

export function LegacySettingsRoute() {
  const { section } = useLocalSearchParams();
  return <Redirect href={resolveLegacySettingsHref(section)} />;
}

export function LegacySettingsRestRoute() {
  const { rest, section } = useLocalSearchParams();
  return <Redirect href={resolveLegacySettingsHref(section ?? rest)} />;
}
