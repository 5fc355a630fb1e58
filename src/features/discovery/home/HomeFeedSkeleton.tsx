import { Block, PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { HomeFeedList, HomeFeedSectionSkeleton } from './HomeFeedSection';

/** Home's sections before anything is known about them. Each lies where it will stand later. */
export const HomeFeedSkeleton = () => (
  <PlaceholderGroup>
    <HomeFeedList
      renderSection={(id) => <HomeFeedSectionSkeleton heading={<Block height={18} width="36%" />} id={id} />}
    />
  </PlaceholderGroup>
);
