import type { ComponentType } from 'react';
import { ArtworkSection } from './ArtworkSection';
import { AskSection } from './AskSection';
import { BaseSection } from './BaseSection';
import { BrandSection } from './BrandSection';
import { ButtonsSection } from './ButtonsSection';
import { CaptionsSection } from './CaptionsSection';
import { CardsSection } from './CardsSection';
import { ChatSection } from './ChatSection';
import { ClipCaptureSection } from './ClipCaptureSection';
import { ClipReviewSection } from './ClipReviewSection';
import { ClipsSection } from './ClipsSection';
import { ClosedPagesSection } from './ClosedPagesSection';
import { ControlsSection } from './ControlsSection';
import { DetailPagesSection } from './DetailPagesSection';
import { DiscoverySection } from './DiscoverySection';
import { DownloadsSection } from './DownloadsSection';
import { EnginesSection } from './EnginesSection';
import { EpisodePageSection } from './EpisodePageSection';
import { ExportsSection } from './ExportsSection';
import { FeedbackSection } from './FeedbackSection';
import { HeaderSection } from './HeaderSection';
import { ImportSection } from './ImportSection';
import { LibrarySection } from './LibrarySection';
import { ListsSection } from './ListsSection';
import { MindmapSection } from './MindmapSection';
import { PlaceholdersSection } from './PlaceholdersSection';
import { PlaybackSection } from './PlaybackSection';
import { PlayerControlsSection } from './PlayerControlsSection';
import { PlayerSheetsSection } from './PlayerSheetsSection';
import { QueueSection } from './QueueSection';
import { RowsSection } from './RowsSection';
import { SettingsRowsSection } from './SettingsRowsSection';
import { ShareCardsSection } from './ShareCardsSection';
import { SheetsSection } from './SheetsSection';
import { TranscriptSection } from './TranscriptSection';
import { TranslationSection } from './TranslationSection';
import { UpdatesSection } from './UpdatesSection';
import { UploadSection } from './UploadSection';
import { YoutubeSection } from './YoutubeSection';

/**
 * The gallery's sections, one module each. `?section=Buttons` in the address shows only the section with that title.
 */
export const sections: { title: string; Section: ComponentType }[] = [
  { title: 'Colours and text', Section: BaseSection },
  { title: 'Buttons', Section: ButtonsSection },
  { title: 'Feedback', Section: FeedbackSection },
  { title: 'Sheets and dialogs', Section: SheetsSection },
  { title: 'Controls', Section: ControlsSection },
  { title: 'Rows', Section: RowsSection },
  { title: 'Settings', Section: SettingsRowsSection },
  { title: 'Updates', Section: UpdatesSection },
  { title: 'Exports', Section: ExportsSection },
  { title: 'Upload', Section: UploadSection },
  { title: 'Lists', Section: ListsSection },
  { title: 'Library', Section: LibrarySection },
  { title: 'Import', Section: ImportSection },
  { title: 'Cards', Section: CardsSection },
  { title: 'Clips', Section: ClipsSection },
  { title: 'Clip review', Section: ClipReviewSection },
  { title: 'Artwork', Section: ArtworkSection },
  { title: 'Home and search', Section: DiscoverySection },
  { title: 'Ask', Section: AskSection },
  { title: 'Episode chat', Section: ChatSection },
  { title: 'Headers', Section: HeaderSection },
  { title: 'Brand and notices', Section: BrandSection },
  { title: 'Placeholders', Section: PlaceholdersSection },
  { title: 'Detail pages', Section: DetailPagesSection },
  { title: 'Closed pages', Section: ClosedPagesSection },
  { title: 'Episode', Section: EpisodePageSection },
  { title: 'Share cards', Section: ShareCardsSection },
  { title: 'Captions', Section: CaptionsSection },
  { title: 'Player controls', Section: PlayerControlsSection },
  { title: 'Player sheets', Section: PlayerSheetsSection },
  { title: 'Queue', Section: QueueSection },
  { title: 'Playback', Section: PlaybackSection },
  { title: 'Clip capture', Section: ClipCaptureSection },
  { title: 'Downloads', Section: DownloadsSection },
  { title: 'Engines', Section: EnginesSection },
  { title: 'Transcript', Section: TranscriptSection },
  { title: 'Mind map', Section: MindmapSection },
  { title: 'Translation', Section: TranslationSection },
  { title: 'YouTube', Section: YoutubeSection },
];
