import { runInNewContext } from 'node:vm';
import { buildFeedbackDocument } from './feedbackDocument';

/** Runs the page's script with a frame and a window that only listen. */
function openPage(formUrl: string, title: string) {
  const html = buildFeedbackDocument(formUrl, title);
  const frame = { contentWindow: {}, src: '', title: '' };
  const sent: string[] = [];
  let receive = (_: object) => {};
  // '<script>' has 8 characters, so the cut starts right behind it.
  runInNewContext(html.slice(html.indexOf('<script>') + 8, html.lastIndexOf('</script>')), {
    document: { getElementById: () => frame },
    window: {
      addEventListener: (_: string, listener: typeof receive) => (receive = listener),
      ReactNativeWebView: { postMessage: (message: string) => sent.push(message) },
    },
  });
  // `receive` is read after the script has run. Before that it is still the empty function.
  return { frame, html, receive, sent };
}

test('the page passes on the events of its own form, and nothing else', () => {
  const { frame, receive, sent } = openPage('https://forms.test/embed/g1?a=1', 'Feedback');
  const data = JSON.stringify({ event: 'Tally.FormLoaded', payload: { formId: 'g1' } });
  const message = { data, origin: 'https://forms.test', source: frame.contentWindow };
  // This origin begins with the right one, so a comparison of the beginning alone would accept it.
  receive({ ...message, origin: 'https://forms.test.evil.example' });
  receive({ ...message, source: {} });
  // In order: an object instead of text, text that can't be parsed, JSON without an object, and an
  // event that isn't passed on.
  for (const other of [{ event: 'Tally.FormLoaded' }, 'no JSON', 'null', '{"event":"Tally.PageView"}']) {
    receive({ ...message, data: other });
  }
  expect(sent).toEqual([]);
  receive(message);
  expect(sent).toEqual([data]);
});

test('neither the title nor the address can end the script', () => {
  const title = '</script><script>alert(1)</script>';
  const { frame, html } = openPage('https://forms.test/embed/g1?errorMsg=</script>', title);
  expect(html.match(/<\/script>/g)).toHaveLength(1);
  expect([frame.title, frame.src]).toEqual([title, 'https://forms.test/embed/g1?errorMsg=</script>']);
});
