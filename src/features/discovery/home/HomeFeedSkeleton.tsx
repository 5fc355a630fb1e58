import { Block, PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { HomeFeedList, HomeFeedSectionSkeleton } from './HomeFeedSection';

/** More sections would lie below the window's edge. */
const MAX_IN_SIGHT = 3;

/** Home's sections before anything is known about them. Each lies where it will stand later. */
export const HomeFeedSkeleton = () => (
  <PlaceholderGroup>
    <HomeFeedList
      max={MAX_IN_SIGHT}
      renderSection={(id) => <HomeFeedSectionSkeleton heading={<Block height={18} width="36%" />} id={id} />}
    />
  </PlaceholderGroup>
);
