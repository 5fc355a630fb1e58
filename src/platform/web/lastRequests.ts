// What the app sends as its page goes away, such as how far the listener has come, would be cut off half-way. A phone's
// app is put into the background first and finishes it there.
let isLeaving = false;
addEventListener('pagehide', () => (isLeaving = true));
addEventListener('pageshow', () => (isLeaving = false));

const send = globalThis.fetch;
globalThis.fetch = (input, init) => send(input, isLeaving ? { ...init, keepalive: true } : init);
