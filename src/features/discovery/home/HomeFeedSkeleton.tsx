import { Block, PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { HomeSectionList, HomeSectionSkeleton } from './HomeSection';

/** Home's sections before anything is known about them. Each lies where it will stand later. */
export const HomeFeedSkeleton = () => (
  <PlaceholderGroup>
    <HomeSectionList
      renderSection={(id) => <HomeSectionSkeleton heading={<Block height={18} width="36%" />} id={id} />}
    />
  </PlaceholderGroup>
);
