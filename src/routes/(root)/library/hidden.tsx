export { HiddenEpisodesScreen as default } from '@/features/library/HiddenEpisodesScreen';
