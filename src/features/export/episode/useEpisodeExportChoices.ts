import { useState } from 'react';
import type { LanguageValue } from '@/core/client/records/common';
import { ORIGINAL, type ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import {
  changeGroup,
  defaultEpisodeFileExportOptions,
  useEpisodeFileExportOptions,
  useEpisodeServiceExportOptions,
  type EpisodeFileExportOptions,
  type EpisodeServiceExportOptions,
  type ExportType,
} from '../options/exportOptions';
import type { EpisodeExportDestination } from './destinations';

/** What the listener has chosen in the sheet. Options are kept on the device; language and type are not. */
export function useEpisodeExportChoices(initialTranslation: LanguageValue | null) {
  const [storedFiles, updateFiles] = useEpisodeFileExportOptions();
  const [services, updateServices] = useEpisodeServiceExportOptions();
  const [language, setLanguage] = useState<ReadingLanguage>(initialTranslation ?? ORIGINAL);
  const [exportType, setExportType] = useState<ExportType>('document');
  const files = storedFiles ?? defaultEpisodeFileExportOptions;
  const translation = language === ORIGINAL ? null : language;

  const changeFile = <Kind extends keyof EpisodeFileExportOptions>(
    kind: Kind,
    fields: Partial<EpisodeFileExportOptions[Kind]>,
  ) => updateFiles(changeGroup(kind, fields));
  const changeService = <Service extends 'notion' | 'reader'>(
    service: Service,
    fields: Partial<EpisodeServiceExportOptions[Service]>,
  ) => updateServices(changeGroup(service, fields));

  const getGroup = (destination: EpisodeExportDestination) => {
    switch (destination) {
      case 'notion':
        return services.notion;
      case 'readwise':
        return services.reader;
      default:
        return files[destination];
    }
  };
  return {
    areFilesLoaded: storedFiles !== null,
    changeFile,
    changeService,
    exportType,
    files,
    language,
    services,
    setExportType,
    setLanguage,
    translation,
    /** Whether the original text stands beside the translation. */
    isBilingual: (destination: EpisodeExportDestination) =>
      translation !== null && getGroup(destination).mixWithOriginLanguage,
    setBilingual: (destination: EpisodeExportDestination, mixWithOriginLanguage: boolean) => {
      if (destination === 'notion') changeService('notion', { mixWithOriginLanguage });
      else if (destination === 'readwise') changeService('reader', { mixWithOriginLanguage });
      else changeFile(destination, { mixWithOriginLanguage });
    },
  };
}

export type EpisodeExportChoices = ReturnType<typeof useEpisodeExportChoices>;
