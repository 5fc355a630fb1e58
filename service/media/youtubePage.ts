import type { Pages } from '../http/pages';

const PREFIX = 'sonivex-ytb-proxy-';

/** Replaces the page that plays YouTube. It sends the same messages and counts the time, but shows no video. */
export const youtubePages: Pages = {
  'get /ytb-proxy': () => ({
    type: 'text/html; charset=utf-8',
    text: `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Video</title>
<style>
  body { margin: 0; height: 100vh; display: grid; place-content: center; justify-items: center; gap: 14px; overflow: hidden; color: #fff; font: 600 15px system-ui, sans-serif; background: radial-gradient(circle at 30% 20%, #ff8a6b, #7c2d4f 70%) }
  #sun { width: 64px; height: 64px; border-radius: 50%; background: #fff0a8; box-shadow: 0 0 60px #fff0a8aa; transition: transform .4s }
  .playing #sun { transform: scale(1.2) }
  #bar { width: min(60vw, 320px); height: 4px; border-radius: 2px; background: #fff4 }
  #done { height: 100%; width: 0; border-radius: 2px; background: #fff }
</style>
<div id="sun"></div>
<div id="time">0:00</div>
<div id="bar"><div id="done"></div></div>
<script>
  let [length, time, rate, playing, before] = [600, 0, 1, false, 0];
  let src = '';
  const post = (type, data) => parent.postMessage({ type: '${PREFIX}' + type, data }, '*');
  const show = () => {
    const seconds = Math.floor(time);
    document.getElementById('time').textContent = Math.floor(seconds / 60) + ':' + String(seconds % 60).padStart(2, '0');
    document.getElementById('done').style.width = (time / length) * 100 + '%';
    document.body.className = playing ? 'playing' : '';
  };
  const setPlaying = (wanted) => {
    playing = wanted;
    before = performance.now();
    post('stateChange', playing ? 'playing' : 'pause');
    show();
  };
  const commands = {
    play({ audio, loadOnly, time: start }) {
      const link = new URL(audio.src).searchParams;
      if (src !== audio.src) time = 0;
      src = audio.src;
      length = Number(link.get('seconds')) || 600;
      if (typeof start === 'number') time = start;
      post('updateCurrentPlayingInfo', { episodeId: audio.episodeId, videoId: link.get('v') ?? '' });
      post('timeUpdate', time);
      setPlaying(!loadOnly);
    },
    pause: () => setPlaying(false),
    seek({ seconds }) {
      time = Math.min(length, Math.max(0, seconds));
      post('seeked', time);
      show();
    },
    changePlaybackRate({ playbackRate }) {
      rate = playbackRate;
      post('playbackRateChange', rate);
    },
    getDuration: () => post('getDuration-response', length),
  };
  addEventListener('message', ({ data: message }) => {
    if (Object.hasOwn(commands, message?.type)) commands[message.type](message.data);
  });
  setInterval(() => {
    if (!playing) return;
    const now = performance.now();
    time = Math.min(length, time + ((now - before) / 1000) * rate);
    before = now;
    post('timeUpdate', time);
    show();
    if (time < length) return;
    playing = false;
    post('playComplete');
  }, 250);
  post('ready');
</script>
</html>`,
  }),
};
