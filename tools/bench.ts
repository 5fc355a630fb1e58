type Figure = { name: string; value: string };

const subjects = ['bundle', 'database', 'queue', 'screens', 'start', 'transcript', 'waveform'];
const usage = `npm run bench [name …]\n\nThe names are ${subjects.join(', ')}.`;

/** Prints the figures of every subject, or of those named. Each is a module in `tools/bench`. */
async function bench(wanted: string[]) {
  if (wanted.includes('--help')) return console.log(usage);
  if (wanted.some((name) => !subjects.includes(name))) throw new Error(usage);
  for (const subject of wanted.length ? wanted : subjects) {
    const { measure } = (await import(`./bench/${subject}.ts`)) as { measure: () => Promise<Figure[]> };
    for (const { name, value } of await measure()) console.log(`${name.padEnd(60)} ${value}`);
  }
}

bench(process.argv.slice(2)).then(
  () => process.exit(0),
  (error: Error) => {
    console.error(error.message);
    process.exit(1);
  },
);
