import type { Pages } from '../http/pages';

/** Replaces the page of the form service: five stars, a text, and the two events that the app handles. */
export const feedbackFormPages: Pages = {
  'get /local/forms/': ({ url }) => ({
    type: 'text/html; charset=utf-8',
    text: `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Feedback</title>
<style>
  body { margin: 0; padding: 24px; color: #2b2723; background: #fff; font: 16px/1.5 Roboto, Arial, sans-serif }
  fieldset { margin: 0 0 16px; padding: 0; border: 0; font-size: 32px }
  label { cursor: pointer; color: #d9d2c5 }
  label:has(~ label input:checked), label:has(input:checked) { color: #f2a33a }
  input { position: absolute; opacity: 0 }
  textarea, button { box-sizing: border-box; width: 100%; padding: 12px; border: 1px solid #ddd5c7; border-radius: 12px; font: inherit }
  button { margin-top: 12px; border: 0; color: #fff; background: #2b2723; font-weight: bold }
</style>
<form>
  <fieldset aria-label="Rating">${[1, 2, 3, 4, 5]
    .map((star) => `<label>★<input type="radio" name="rating" value="${star}" aria-label="${star}"></label>`)
    .join('')}</fieldset>
  <textarea name="text" rows="6" placeholder="What would you like to tell us?" required></textarea>
  <button>Send</button>
</form>
<script>
  const formId = ${JSON.stringify(url.pathname.split('/').at(-1)).replaceAll('<', '\\u003c')};
  const post = (event, payload) => parent.postMessage(JSON.stringify({ event, payload: { formId, ...payload } }), '*');
  document.forms[0].addEventListener('submit', (event) => {
    event.preventDefault();
    const { rating, text } = event.target.elements;
    post('Tally.FormSubmitted', {
      id: crypto.randomUUID(),
      fields: [
        { type: 'RATING', answer: { value: Number(rating.value) || null } },
        { type: 'TEXTAREA', answer: { value: text.value } },
      ],
    });
    document.body.textContent = 'Thank you.';
  });
  post('Tally.FormLoaded');
</script>
</html>`,
  }),
};
