export { ClipReviewScreen as default } from '@/features/clips/review/ClipReviewScreen';
