// Replaces react-native-web's TextInput (see metro.config.js), which ignores `submitBehavior` and the text size of the
// system. There a field of several lines also begins with two, and doesn't grow with its text.
import type { Ref } from 'react';
import type { TextInputProps, TextStyle } from 'react-native';
import HostTextInput from 'react-native-web/dist/exports/TextInput';
import { scaleFont } from './fontScale';

function TextInput(props: TextInputProps & { ref?: Ref<unknown> }) {
  const submits = props.submitBehavior === 'blurAndSubmit' || undefined;
  const style = scaleFont(props.style, props);
  return <HostTextInput blurOnSubmit={submits} {...props} style={[props.multiline ? GROWS : SHRINKS, style]} />;
}

/** Beside other views, as on a phone. A browser's field is otherwise at least 20 letters wide. */
const SHRINKS = { minWidth: 0 };
const GROWS = { fieldSizing: 'content' } as TextStyle;

export default Object.assign(TextInput, { State: HostTextInput.State });
