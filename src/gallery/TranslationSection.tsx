/*
 * Shows the translation sheet's content three times: with fixed statuses, signed out, and fed by
 * the live translations hook. The first and the last take the same active language from local
 * state, so activating one in either changes both. The signed-out one fixes its own active
 * language.
 */
import { useState } from 'react';
import {
  ORIGINAL,
  TranslationSheetContent,
  type ReadingLanguage,
} from '@/features/translation/TranslationSheetContent';
import { useEpisodeTranslations } from '@/features/translation/useEpisodeTranslations';
import { Specimen } from './Specimen';

/**
 * One language for each stage, so that finished, running and failed rows stand side by side
 * without a request being made.
 */
const STATUSES = {
  Korean: { status: 'done' },
  French: { status: 'translating', progress: 42 },
  German: { status: 'failed' },
};

export function TranslationSection() {
  const [language, setLanguage] = useState<ReadingLanguage>('Korean');
  const [translationOnly, setTranslationOnly] = useState(false);
  const live = useEpisodeTranslations({ enabled: true, episodeId: 'ep-1101' });
  // Spread first in each specimen, so props written after it win. The signed-out one replaces both
  // languages this way but keeps `onActivate`.
  const shared = { activeLanguage: language, episodeLanguage: 'English', onActivate: setLanguage } as const;
  return (
    <>
      <Specimen column title="Ready, on its way and failed">
        <TranslationSheetContent
          {...shared}
          onRequest={() => {}}
          onTranslationOnlyChange={setTranslationOnly}
          requestingLanguage="Hindi"
          signedIn
          statuses={STATUSES}
          translationOnly={translationOnly}
        />
      </Specimen>
      <Specimen column title="Signed out, in an unknown language">
        <TranslationSheetContent
          {...shared}
          activeLanguage={ORIGINAL}
          episodeLanguage={null}
          requestingLanguage={null}
          signedIn={false}
        />
      </Specimen>
      <Specimen column title="From the service">
        <TranslationSheetContent
          {...shared}
          onRequest={(wanted) => void live.requestTranslation(wanted)}
          requestingLanguage={live.requestingLanguage}
          signedIn
          statuses={live.data}
        />
      </Specimen>
    </>
  );
}
