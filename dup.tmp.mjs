import ts from 'typescript';
import { execSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
const files = execSync("git ls-files 'src/**/*.ts' 'src/**/*.tsx'", { encoding: 'utf8' })
  .trim()
  .split('\n')
  .filter((f) => !/\.test\.|\.d\.ts/.test(f));
const names = new Map();
for (const f of files) {
  const s = ts.createSourceFile(
    f,
    readFileSync(f, 'utf8'),
    ts.ScriptTarget.Latest,
    true,
    f.endsWith('x') ? ts.ScriptKind.TSX : ts.ScriptKind.TS,
  );
  const add = (n) => {
    const k = n;
    if (!names.has(k)) names.set(k, new Set());
    names.get(k).add(f.replace(/\.web(\.tsx?)$/, '$1'));
  };
  for (const st of s.statements) {
    const ex =
      st.modifiers?.some((m) => m.kind === ts.SyntaxKind.ExportKeyword) &&
      !st.modifiers?.some((m) => m.kind === ts.SyntaxKind.DefaultKeyword);
    const all = process.argv[2] === 'all';
    if (!ex && !all) continue;
    if (ts.isVariableStatement(st))
      for (const d of st.declarationList.declarations) {
        if (ts.isIdentifier(d.name)) add(d.name.text);
      }
    else if (st.name) add(st.name.text);
  }
}
for (const [n, fs] of [...names].sort())
  if (fs.size > 1) console.log(n.padEnd(28), [...fs].map((f) => f.slice(4)).join('  '));
