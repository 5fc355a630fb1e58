import { useState } from 'react';
import { AddToListPicker } from './AddToListPicker';
import type { AddToListTarget } from './addToListTargets';
import { ListEditorForm } from './editor/ListEditorForm';
import type { AddToListItem } from './useAddToList';

type AddToListModalProps = AddToListItem & { onClose: () => void };

/** Puts an episode, a podcast, a clip or a batch of episodes into a list, a new one if need be. Mount it to open it. */
export function AddToListModal({ onClose, ...item }: AddToListModalProps) {
  const { batch, type } = item;
  const [isCreating, setCreating] = useState(false);
  const [created, setCreated] = useState<AddToListTarget | null>(null);

  if (!isCreating) {
    return <AddToListPicker {...item} created={created} onClose={onClose} onCreate={() => setCreating(true)} />;
  }
  return (
    <ListEditorForm
      addToList={{
        onBack: () => setCreating(false),
        onCreated: (list) => {
          setCreated(list);
          setCreating(false);
        },
      }}
      initialList={batch && { Description: batch.description, Name: batch.name, Type: 'Episodes' }}
      initialType={type}
    />
  );
}
