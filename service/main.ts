import { DEFAULT_PORT, startService } from './startService';

const settings = process.env;
const port = Number(settings.PORT || DEFAULT_PORT);

function explain(failure: NodeJS.ErrnoException): string {
  if (failure.code === 'EADDRINUSE') return `Port ${port} is taken. Choose another one, for example PORT=${port + 1}.`;
  return `The service could not start: ${failure.message}`;
}

startService({
  port,
  webRoot: settings.WEB_ROOT,
  speed: settings.SPEED ? Number(settings.SPEED) : undefined,
  mediaBase: settings.MEDIA_BASE,
  hasFullAddresses: Boolean(settings.FULL_ADDRESSES),
  returnOrigin: settings.RETURN_ORIGIN,
  signingKey: settings.SIGNING_KEY,
}).then(
  (service) => {
    console.log(`Sonivex service: ${service.origin}  (mira@example.com, Listen123)`);
    const stop = () => void service.close().then(() => process.exit(0));
    process.once('SIGINT', stop).once('SIGTERM', stop);
  },
  (failure: NodeJS.ErrnoException) => {
    console.error(explain(failure));
    process.exitCode = 1;
  },
);
