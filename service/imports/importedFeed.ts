import type { Podcast } from '../catalogue/catalogue';
import { addPodcast } from '../discovery/addPodcast';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

/** "https://…/the-long-walk.xml" is the address of "The Long Walk". */
export const getTitleOf = (address: string): string =>
  (new URL(address).pathname.split('/').filter(Boolean).at(-1) ?? 'untitled')
    .replace(/\.\w+$/, '')
    .split('-')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

/** "…/error/not-found" shows this error in the app. */
export const getErrorOf = (address: string): string | null => /\/error\/([\w-]+)/.exec(address)?.[1] ?? null;

export const isForMembers = (address: string): boolean => address.includes('/members/');

export const isFollowed = (world: World, listener: Listener, title: string): boolean =>
  [...listener.follows.keys()].some((id) => world.catalogue.podcasts.get(id)?.record.Name === title);

/** Adds the podcast to the listener's library. It is made only if nobody has imported it before. */
export function followImported(
  world: World,
  listener: Listener,
  title: string,
  { isPrivate, isAutoHandle = false }: { isPrivate: boolean; isAutoHandle?: boolean },
): Podcast {
  const ownerId = isPrivate ? listener.id : null;
  const known = [...world.catalogue.podcasts.values()].find(
    (podcast) => podcast.record.Name === title && podcast.ownerId === ownerId,
  );
  const podcast = known ?? addPodcast(world, { name: title, owner: title }, ownerId);
  const { Id } = podcast.record;
  if (!listener.follows.has(Id)) {
    listener.follows.set(Id, { id: world.createId(), isFavorite: false, isPrivate, isAutoHandle });
  }
  return podcast;
}
