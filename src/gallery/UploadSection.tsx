/*
 * Lays out the upload area and the file card in a set of fixed states, without picking or sending
 * a file. The states are plain data given to the components, and every callback does nothing, so
 * pressing a button leaves the cards as they are.
 */
import { View } from 'react-native';
import type { AudioUploadState } from '@/features/import/upload/audioUpload';
import { ChooseArea } from '@/features/import/upload/ChooseArea';
import { FileCard } from '@/features/import/upload/FileCard';
import type { UploadAudioFile } from '@/features/import/upload/uploadFile';
import { Specimen } from './Specimen';

/**
 * The long name without spaces tests how the card fits it. The size is exactly 46 × 1024 × 1024.
 */
const file: UploadAudioFile = {
  copy: async () => {},
  extension: 'm4a',
  mimeType: 'audio/mp4',
  name: 'Interview_with_the_keeper_of_the_northern_lighthouse_2027_01_01.m4a',
  size: 48_234_496,
  uri: 'file:///cache/interview.m4a',
};
const stored = { duration: 3725.6, mayBeSaved: false, storagePath: 'users/1/interview.m4a' };

/**
 * Follows the order named in the specimen's title. The list is constant, which is why the index
 * can serve as the React key below.
 */
const cards: AudioUploadState[] = [
  { step: 'metadata', file },
  { step: 'uploading', file, progress: 0.47 },
  { step: 'uploaded', file, stored, isSaving: false },
  { step: 'uploaded', file, stored, isSaving: true },
  { step: 'failed', file, error: 'upload-failed' },
];
const nothing = () => {};

/** The listener's own recordings on their way to the service. */
export function UploadSection() {
  return (
    <>
      <Specimen column title="Nothing chosen, and a file that was refused">
        <ChooseArea onPress={nothing} state={{ step: 'empty', file: null }} />
        <ChooseArea onPress={nothing} state={{ step: 'failed', file: null, error: 'file-too-large' }} />
      </Specimen>
      <Specimen column title="A file: read, sent, ready, being saved, failed">
        {cards.map((state, index) => (
          <View key={index}>
            <FileCard onCancel={nothing} onPress={nothing} onRetry={nothing} state={state} />
          </View>
        ))}
      </Specimen>
    </>
  );
}
