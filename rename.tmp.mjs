// usage: rename.tmp.mjs file:Old=New ...
import ts from 'typescript';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
const cfg = ts.getParsedCommandLineOfConfigFile(
  'tsconfig.json',
  {},
  {
    ...ts.sys,
    onUnRecoverableConfigFileDiagnostic: (d) => {
      throw d;
    },
  },
);
const versions = new Map();
const text = new Map();
const read = (f) => {
  if (!text.has(f)) text.set(f, ts.sys.readFile(f));
  return text.get(f);
};
const host = {
  getScriptFileNames: () => cfg.fileNames,
  getScriptVersion: (f) => String(versions.get(f) ?? 0),
  getScriptSnapshot: (f) => {
    const t = read(f);
    return t === undefined ? undefined : ts.ScriptSnapshot.fromString(t);
  },
  getCurrentDirectory: () => process.cwd(),
  getCompilationSettings: () => cfg.options,
  getDefaultLibFileName: (o) => ts.getDefaultLibFilePath(o),
  fileExists: ts.sys.fileExists,
  readFile: ts.sys.readFile,
  readDirectory: ts.sys.readDirectory,
  directoryExists: ts.sys.directoryExists,
  getDirectories: ts.sys.getDirectories,
};
const svc = ts.createLanguageService(host);
const changed = new Set();
for (const arg of process.argv.slice(2)) {
  const [file, pair] = arg.split(':');
  const [old, next] = pair.split('=');
  const f = path.resolve(file);
  const src = read(f);
  const m = new RegExp(`(?:(?:const|function|type|interface|class|let)\\s+|^\\s*)(${old})\\b`, 'm').exec(src);
  if (!m) {
    console.log('no', arg);
    continue;
  }
  const at = m.index + m[0].length - old.length;
  const locs = svc.findRenameLocations(f, at, false, false, { providePrefixAndSuffixTextForRename: false });
  if (!locs) {
    console.log('none', arg);
    continue;
  }
  const by = new Map();
  for (const l of locs) {
    if (l.fileName.includes('node_modules')) continue;
    if (!by.has(l.fileName)) by.set(l.fileName, []);
    by.get(l.fileName).push(l);
  }
  for (const [name, ls] of by) {
    let t = read(name);
    for (const l of ls.sort((a, b) => b.textSpan.start - a.textSpan.start))
      t =
        t.slice(0, l.textSpan.start) +
        (l.prefixText ?? '') +
        next +
        (l.suffixText ?? '') +
        t.slice(l.textSpan.start + l.textSpan.length);
    text.set(name, t);
    versions.set(name, (versions.get(name) ?? 0) + 1);
    changed.add(name);
  }
  console.log(arg, [...by.values()].flat().length);
}
for (const f of changed) writeFileSync(f, text.get(f));
