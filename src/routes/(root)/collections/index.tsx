export { CollectionsScreen as default } from '@/features/library/collections/CollectionsScreen';
