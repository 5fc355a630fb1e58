/** A text for a script inside HTML. Escaped, so that no text can end the script. */
const asScriptText = (text: string) => JSON.stringify(text).replaceAll('<', '\\u003c');

/**
 * The page around the form. It passes on the form's two events, and nothing that another page or frame sends. The form
 * itself can't reach the app.
 */
export const buildFeedbackDocument = (formUrl: string, title: string) => `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<style>
  html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0 }
  body { box-sizing: border-box; padding: 16px; overflow: hidden }
  iframe { display: block; border-radius: 16px }
</style>
</head>
<body>
<iframe id="tally-form"></iframe>
<script>
  const frame = document.getElementById('tally-form');
  frame.title = ${asScriptText(title)};
  window.addEventListener('message', ({ data, origin, source }) => {
    if (origin !== ${asScriptText(new URL(formUrl).origin)} || source !== frame.contentWindow) return;
    if (typeof data !== 'string') return;
    let event;
    try { event = JSON.parse(data)?.event } catch { return }
    if (event !== 'Tally.FormLoaded' && event !== 'Tally.FormSubmitted') return;
    window.ReactNativeWebView.postMessage(data);
  });
  frame.src = ${asScriptText(formUrl)};
</script>
</body>
</html>`;
