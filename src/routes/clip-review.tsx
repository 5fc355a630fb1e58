import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ClipReviewRoute() {
  return <PlaceholderScreen title="clipReview.title" />;
}
