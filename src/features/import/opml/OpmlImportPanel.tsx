import { useLayoutEffect } from 'react';
import { GlassPageScroll } from '@/features/cards/glass/GlassPageScroll';
import { QueryFeedback } from '@/ui/QueryFeedback';
import type { ImportTabFrame } from '../importTabFrame';
import { useActiveOpmlImport } from './activeOpmlImport';
import { OpmlIntro } from './OpmlIntro';
import { OpmlReview } from './OpmlReview';
import { useOpmlDrafts } from './useOpmlDrafts';
import { useOpmlRunner } from './useOpmlRunner';

/** Imports the podcasts of a file from another app, and shows how that goes. */
export function OpmlImportPanel({ frame }: { frame: ImportTabFrame }) {
  const { data: job, isPending, isError, refetch } = useActiveOpmlImport();
  const runner = useOpmlRunner();
  // Kept here, since the review goes away while a read has failed.
  const drafts = useOpmlDrafts();
  const hasReview = job != null && !isError;
  const { scrollY } = frame;
  useLayoutEffect(() => {
    // The next step begins at its top.
    scrollY.set(0);
  }, [hasReview, scrollY]);

  if (hasReview) return <OpmlReview drafts={drafts} frame={frame} job={job} runner={runner} />;
  return (
    <GlassPageScroll frame={frame}>
      {isPending || isError ? (
        <QueryFeedback error={isError} loading={isPending} onRetry={() => void refetch()} />
      ) : (
        <OpmlIntro runner={runner} />
      )}
    </GlassPageScroll>
  );
}
