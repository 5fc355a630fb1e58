import { YOUTUBE_PROXY_PREFIX, type YoutubeProxyCommand } from './youtubeProxyMessages';

/** What the document tells the web view when a video fills the phone's screen, and when it doesn't any more. */
export const FULL_SCREEN = 'full screen';
const IN_PAGE = 'in page';
export const readFullScreenMessage = (message: string): boolean | null =>
  message === FULL_SCREEN ? true : message === IN_PAGE ? false : null;

export const LEAVE_FULL_SCREEN = 'document.exitFullscreen(); true;';

/**
 * The document in the web view. It holds the service's page in a frame and carries messages between the two: commands
 * to that frame and its origin only, and to the app only what comes from there.
 */
export function buildYoutubeProxyDocument(proxyAddress: string): string {
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<style>
  html, body, iframe { border: 0; height: 100%; margin: 0; padding: 0; width: 100% }
  html, body { background: #000; overflow: hidden }
  iframe { display: block }
</style>
</head>
<body>
<iframe id="sonivex-youtube-proxy" allow="autoplay; encrypted-media; picture-in-picture" allowfullscreen></iframe>
<script>
  const address = ${toScriptText(proxyAddress)};
  const origin = new URL(address).origin;
  const frame = document.getElementById('sonivex-youtube-proxy');
  const waiting = [];
  let hasLoaded = false;
  const send = (message) => frame.contentWindow.postMessage(message, origin);
  frame.addEventListener('load', () => {
    hasLoaded = true;
    setTimeout(() => waiting.splice(0).forEach(send));
  });
  window.addEventListener('message', ({ data, origin: sender, source }) => {
    if (typeof data !== 'object' || data === null || typeof data.type !== 'string') return;
    const isFromPage = data.type.startsWith('${YOUTUBE_PROXY_PREFIX}');
    if (source === frame.contentWindow && sender === origin) {
      if (isFromPage) window.ReactNativeWebView.postMessage(JSON.stringify(data));
    } else if (source === window && !isFromPage) {
      if (hasLoaded && waiting.length === 0) send(data);
      else waiting.push(data);
    }
  });
  document.addEventListener('fullscreenchange', () => {
    window.ReactNativeWebView.postMessage(document.fullscreenElement ? '${FULL_SCREEN}' : '${IN_PAGE}');
  });
  frame.src = address;
</script>
</body>
</html>`;
}

/** A script for the web view that hands a command to the document. */
export const buildYoutubeProxyScript = (command: YoutubeProxyCommand): string =>
  `window.postMessage(${toScriptText(command)}, window.location.origin); true;`;

/** JSON that is safe inside a script tag. */
const toScriptText = (value: unknown): string => JSON.stringify(value).replace(/</g, '\\u003c');
