/*
 * Lets a caller steer the world of a running service over HTTP: add or clear reply rules, change
 * platform settings, move the clock forward and look at recorded requests and uploads. The
 * handlers work directly on the world's shared state, so a change holds for the calls that follow.
 * Two more pages answer podcast searches from a local directory.
 */
import type { AndroidRelease, ConfigReply } from '@/core/client/records/account';
import { searchDirectory } from '../discovery/directory';
import { json, type Pages } from '../http/pages';
import { parseJson } from '../http/readRequest';
import type { Rule } from '../world/rules';
import type { World } from '../world/world';

const done = json({ success: true });

type PlatformChange = ConfigReply['platform'] & { release?: AndroidRelease | null };
function changePlatform({ platform }: World, { release, ...change }: PlatformChange) {
  // A shallow merge: fields that aren't sent stay, while a nested object is replaced as a whole.
  Object.assign(platform.platform, change);
  // null is a real value here and removes the release; only a missing field leaves it alone.
  if (release !== undefined) platform.release = release;
}

const answerDirectory = (directory: 'apple' | 'index', url: URL) => {
  const found = searchDirectory(directory, url.searchParams.get('term') ?? '');
  // No result from searchDirectory means a closed directory, reported as 503.
  return found ? json(found) : json({ message: 'The directory is closed.' }, 503);
};

/** Controls of this service for tests and demonstrations. `/local/reset` is in `worlds.ts`. */
export const localPages: Pages = {
  'post /local/rule': ({ world, body }) => {
    const rule = parseJson(body.toString()) as Partial<Rule> | undefined;
    // Only these two fields are checked; the others are stored as they were sent.
    if (!rule?.method || !rule.path) return json({ message: 'A rule needs "method" and "path".' }, 400);
    world.rules.push(rule as Rule);
    return done;
  },
  'delete /local/rule': ({ world }) => {
    world.rules = [];
    return done;
  },
  'post /local/set': ({ world, body }) => {
    // A body that gives no value counts as an empty change and still succeeds.
    changePlatform(world, (parseJson(body.toString()) ?? {}) as PlatformChange);
    return done;
  },
  'post /local/advance': ({ world, body }) => {
    const { ms } = (parseJson(body.toString()) ?? {}) as { ms?: unknown };
    // Zero is accepted. The negated comparison turns down NaN as well as negative numbers, so the
    // clock can't be moved back from here.
    if (typeof ms !== 'number' || !(ms >= 0)) return json({ message: '"ms" must be a number.' }, 400);
    world.clock.advance(ms);
    return done;
  },
  'get /local/requests': ({ world }) =>
    json({
      requests: world.requests,
      uploads: [...world.uploads].map(([path, { type, bytes }]) => ({
        path,
        type,
        size: bytes.length,
        savedAs:
          [...world.catalogue.episodes.values()].find(({ record }) => record.Link === path)?.record.Title ?? null,
      })),
    }),
  'get /local/apple/search': ({ url }) => answerDirectory('apple', url),
  'get /local/index/search': ({ url }) => answerDirectory('index', url),
};
