// When a page is closed, the browser cancels its requests, for example the one that reports the listener's position.
// `keepalive` lets them finish, as on a phone, where the app finishes them in the background.
let isLeaving = false;
addEventListener('pagehide', () => (isLeaving = true));
addEventListener('pageshow', () => (isLeaving = false));

const send = globalThis.fetch;
globalThis.fetch = (input, init) => send(input, isLeaving ? { ...init, keepalive: true } : init);
