/*
 * Tests the frame with a fake web view that records the injected scripts and exposes its latest
 * props, so a test can speak as the page. The two cases cover who owns the "back" button, and the
 * replacement of the web view on reload.
 */
import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { BackHandler } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { FULL_SCREEN } from './youtubeProxyDocument';
import type { YoutubeFrame } from './youtubePage';
import { YoutubeProxyFrame } from './YoutubeProxyFrame';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockScripts: string[] = [];
let mockMounted = 0;
let mockProps: WebViewProps = {};
jest.mock('@/platform/WebView', () => {
  const { useImperativeHandle, useState } = jest.requireActual<typeof import('react')>('react');
  const { View } = jest.requireActual<typeof import('react-native')>('react-native');
  return {
    WebView: ({ ref, ...props }: WebViewProps & { ref: React.Ref<object> }) => {
      // Counted once for each mount, not for each render, so a new number proves that React made a
      // new web view.
      const [number] = useState(() => ++mockMounted);
      useImperativeHandle(ref, () => ({ injectJavaScript: (script: string) => mockScripts.push(script) }));
      mockProps = props;
      return <View testID={`web-view-${number}`} />;
    },
  };
});

const nothing = () => {};
const tell = (data: string) => act(() => mockProps.onMessage!({ nativeEvent: { data } } as never));

async function open() {
  const frame = createRef<YoutubeFrame>();
  const heard: string[] = [];
  await render(
    <YoutubeProxyFrame
      ref={frame}
      accessibilityLabel="A video"
      onError={nothing}
      onLoad={nothing}
      onMessage={(message) => heard.push(message)}
      onProcessGone={nothing}
    />,
  );
  return { frame, heard };
}

test('"back" leaves the full screen, and after that belongs to the player again', async () => {
  const pressed: (() => unknown)[] = [];
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_name, listener) => {
    const press = () => listener({} as never);
    pressed.push(press);
    // Removing takes the listener out of the list, so an empty list means that the frame does not
    // hold the button.
    return { remove: () => void pressed.splice(pressed.indexOf(press), 1) };
  });
  const { heard } = await open();
  expect(pressed).toEqual([]);
  await tell(FULL_SCREEN);
  // True tells Android that the press has been dealt with.
  expect(pressed[0]!()).toBe(true);
  expect(mockScripts).toEqual([expect.stringContaining('exitFullscreen')]);
  // The press alone only asks the page to leave. The listener goes when the page reports that it
  // has.
  await tell('in page');
  expect(pressed).toEqual([]);
  await tell('{}');
  // The two full-screen messages were kept by the frame; only the other one was passed on.
  expect(heard).toEqual(['{}']);
});

test('a page whose process has ended is shown by a new web view', async () => {
  const { frame } = await open();
  // The count runs on from one test to the next, so the numbers are compared with this one.
  const before = mockMounted;
  expect(screen.getByTestId(`web-view-${before}`)).toBeTruthy();
  await act(() => frame.current!.reload());
  expect(screen.queryByTestId(`web-view-${before}`)).toBeNull();
  expect(screen.getByTestId(`web-view-${before + 1}`)).toBeTruthy();
});
