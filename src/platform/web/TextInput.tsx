// Replaces react-native-web's TextInput (see metro.config.js), which ignores `submitBehavior` and the text size of the
// system.
import type { Ref } from 'react';
import type { TextInputProps } from 'react-native';
import HostTextInput from 'react-native-web/dist/exports/TextInput';
import { scaleFont } from './fontScale';

function TextInput(props: TextInputProps & { ref?: Ref<unknown> }) {
  const submits = props.submitBehavior === 'blurAndSubmit' || undefined;
  return <HostTextInput blurOnSubmit={submits} {...props} style={scaleFont(props.style, props)} />;
}

export default Object.assign(TextInput, { State: HostTextInput.State });
