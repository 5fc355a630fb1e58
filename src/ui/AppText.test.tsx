import { fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { renderInApp } from '../../test/renderInApp';
import { AppText, type AppTextProps } from './AppText';
import { AppTextInput, type AppTextInputProps } from './AppTextInput';

test.each<[AppTextProps, object]>([
  [{}, { color: '#17141D', fontFamily: 'Inter_400Regular', fontSize: 16, lineHeight: 24 }],
  [
    { variant: 'title', sizeScale: 1.25 },
    { fontSize: 25, lineHeight: 32.5, letterSpacing: -0.3 },
  ],
  [
    { sizeScale: 1.5, style: { fontSize: 14 } },
    { fontSize: 21, lineHeight: 36 },
  ],
  [{ color: 'muted', style: { color: 'red' } }, { color: 'red' }],
])('a text with %j has its size and colour', async (props, style) => {
  await renderInApp(<AppText {...props}>Hello</AppText>);
  expect(screen.getByText('Hello')).toHaveStyle(style);
});

test('large text grows less with the phone’s text size, and never past the caller’s bound', async () => {
  await renderInApp(
    <>
      <AppText variant="display">Title</AppText>
      <AppText maxFontSizeMultiplier={1.2} variant="display">
        Narrow title
      </AppText>
    </>,
  );
  expect(screen.getByText('Title').props.maxFontSizeMultiplier).toBe(1.8);
  expect(screen.getByText('Narrow title').props.maxFontSizeMultiplier).toBe(1.2);
});

const danger = '#B42318';
test.each<[string, AppTextInputProps, string | undefined, string | undefined]>([
  ['valid', {}, '#E9E2D8', '#7257E8'],
  ['invalid', { invalid: true }, danger, danger],
  ['marked by its style', { style: { borderColor: danger } }, danger, danger],
  ['without a box', { surface: false }, undefined, undefined],
])('a field that is %s shows it by its border', async (_, props, border, focusedBorder) => {
  const onFocus = jest.fn();
  await renderInApp(<AppTextInput {...props} onFocus={onFocus} testID="field" />);
  const getBorder = () => StyleSheet.flatten(screen.getByTestId('field').props.style).borderColor;
  expect(getBorder()).toBe(border);
  fireEvent(screen.getByTestId('field'), 'focus');
  expect(getBorder()).toBe(focusedBorder);
  expect(onFocus).toHaveBeenCalledTimes(1);
});

test('capitals are those of the app, whatever the language of the phone', async () => {
  jest.spyOn(String.prototype, 'toLocaleUpperCase').mockImplementation(function (this: string) {
    return this.replace(/i/g, 'İ').toUpperCase();
  });
  await renderInApp(<AppText style={{ textTransform: 'uppercase' }}>Clips</AppText>);
  expect(StyleSheet.flatten(screen.getByText('CLIPS').props.style).textTransform).toBe('none');
});
