/**
 * For what stands transparent on the screen, ready to appear. A phone draws none of it; what a screen reader may find
 * is told to it apart.
 */
export function unseenStyle(_isUnseen: boolean): object {
  'worklet';
  return {};
}
