import { findAndroidBundle, inMegabytes } from '../androidBundle';
import { builds, ensureBuild } from '../builds';

export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.android);
  const { size, modules } = findAndroidBundle();
  return [{ name: 'Android bundle (under 9 MB)', value: `${inMegabytes(size)}, ${modules.length} modules` }];
}
