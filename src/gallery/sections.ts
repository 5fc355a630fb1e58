import type { ComponentType } from 'react';
import { BaseSection } from './BaseSection';
import { ButtonsSection } from './ButtonsSection';
import { FeedbackSection } from './FeedbackSection';

/** What the gallery shows, one module a section. `?section=buttons` in the address shows the one with that title alone. */
export const sections: { title: string; Section: ComponentType }[] = [
  { title: 'Colours and text', Section: BaseSection },
  { title: 'Buttons', Section: ButtonsSection },
  { title: 'Feedback', Section: FeedbackSection },
];
