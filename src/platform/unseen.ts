/**
 * Style for views that are fully transparent until they are needed. Nothing to do on a phone. Screen readers are
 * handled by other props.
 */
export function unseenStyle(_isUnseen: boolean): object {
  'worklet';
  return {};
}
