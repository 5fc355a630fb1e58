import { readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';
import { FlowParser } from '@react-native/codegen/lib/parsers/flow/parser';
import { TypeScriptParser } from '@react-native/codegen/lib/parsers/typescript/parser';
import type { TurboMethod, TurboModule } from './contract';
import { askAutolinking, findFiles, resolvePackage } from './packages';

/** The part of the code generator's output that is used here. */
type TypeNote = {
  type: string;
  name?: string;
  value?: string;
  typeAnnotation?: TypeNote;
  returnTypeAnnotation?: TypeNote;
  elementType?: TypeNote;
  properties?: { name: string; optional: boolean; typeAnnotation: TypeNote }[];
};
type Aliases = Record<string, TypeNote>;
type ModuleSpec = {
  type: 'NativeModule';
  moduleName: string;
  aliasMap: Aliases;
  excludedPlatforms?: string[];
  spec: { methods: { name: string; typeAnnotation: TypeNote }[]; eventEmitters?: { name: string }[] };
};
type ViewSpec = { type: 'Component'; components: Record<string, { excludedPlatforms?: string[] }> };

const reactNative = dirname(resolvePackage('react-native/package.json'));
const parsers = { flow: new FlowParser(), typescript: new TypeScriptParser() };

/** Reads the interfaces ("specs") of all linked packages. A build generates native code from them. */
export function readTurboModules(): { turboModules: Record<string, TurboModule>; views: string[] } {
  const turboModules: Record<string, TurboModule> = {};
  const views: string[] = [];
  const implemented = modulesOfReactNativeOnAndroid();

  for (const file of specFolders().flatMap((folder) => findFiles(folder, mayHoldSpec))) {
    const source = readFileSync(file, 'utf8');
    if (!/extends TurboModule|codegenNativeComponent\s*</.test(source)) continue;
    const parser = /\.tsx?$/.test(file) ? parsers.typescript : parsers.flow;
    const specs = parser.parseFile(file).modules as Record<string, ModuleSpec | ViewSpec>;
    const isOfReactNative = file.startsWith(reactNative + sep);
    for (const [name, spec] of Object.entries(specs)) {
      if (spec.type === 'Component')
        views.push(...Object.keys(spec.components).filter((view) => isOnAndroid(spec.components[view])));
      else if (isOfReactNative ? implemented.has(name) : isOnAndroid(spec))
        turboModules[spec.moduleName] = describeModule(spec);
    }
  }
  return { turboModules, views };
}

const isOnAndroid = (spec?: { excludedPlatforms?: string[] }) => !spec?.excludedPlatforms?.includes('android');
const mayHoldSpec = (path: string) => /\.(js|ts|tsx)$/.test(path) && !/\.d\.ts$|\.(ios|web|windows|macos)\./.test(path);

function specFolders(): string[] {
  type Linked = { dependencies: Record<string, { root: string; platforms?: { android?: object | null } }> };
  const { dependencies } = askAutolinking<Linked>('react-native-config');
  const linked = Object.values(dependencies).flatMap(({ root, platforms }) => {
    const { codegenConfig } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
    return platforms?.android && codegenConfig ? [join(root, codegenConfig.jsSrcsDir ?? '.')] : [];
  });
  return [join(reactNative, 'src/private'), join(reactNative, 'Libraries'), ...linked];
}

/** React Native has specs for every platform. These are the ones that exist on Android. */
function modulesOfReactNativeOnAndroid(): Set<string> {
  const javaFiles = findFiles(join(reactNative, 'ReactAndroid/src/main/java'), (path) => /\.(kt|java)$/.test(path));
  const inJava = javaFiles.flatMap((file) => readFileSync(file, 'utf8').match(/\bNative\w+(?=Spec\b)/g) ?? []);
  const registry = join(reactNative, 'ReactCommon/react/nativemodule/defaults/DefaultTurboModules.cpp');
  const inCpp = [...readFileSync(registry, 'utf8').matchAll(/name == (\w+)::kModuleName/g)].map((match) => match[1]!);
  return new Set([...inJava, ...inCpp]);
}

function describeModule({ spec, aliasMap }: ModuleSpec): TurboModule {
  const methods = spec.methods.map(({ name, typeAnnotation }): [string, TurboMethod] => {
    const method = typeAnnotation.type === 'NullableTypeAnnotation' ? typeAnnotation.typeAnnotation : typeAnnotation;
    const result = method?.returnTypeAnnotation;
    const isAsync = result?.type === 'PromiseTypeAnnotation';
    return [name, { isAsync, answer: emptyValue(isAsync ? result.elementType : result, aliasMap) }];
  });
  return { methods: Object.fromEntries(methods), events: spec.eventEmitters?.map(({ name }) => name) ?? [] };
}

function emptyValue(note: TypeNote | undefined, aliases: Aliases): unknown {
  switch (note?.type) {
    case undefined:
    case 'VoidTypeAnnotation':
      return undefined;
    case 'NullableTypeAnnotation':
      return null;
    case 'StringTypeAnnotation':
    case 'StringLiteralTypeAnnotation':
      return note.value ?? '';
    case 'BooleanTypeAnnotation':
      return false;
    case 'NumberTypeAnnotation':
    case 'DoubleTypeAnnotation':
    case 'FloatTypeAnnotation':
    case 'Int32TypeAnnotation':
      return 0;
    case 'ArrayTypeAnnotation':
      return [];
    case 'TypeAliasTypeAnnotation':
      return emptyValue(aliases[note.name!], aliases);
    case 'ObjectTypeAnnotation': {
      const required = note.properties?.filter(({ optional }) => !optional) ?? [];
      return Object.fromEntries(required.map((field) => [field.name, emptyValue(field.typeAnnotation, aliases)]));
    }
    default:
      return {};
  }
}

/** The values of a release build. The script reads them at its start. */
export function readFeatureFlags(): Record<string, unknown> {
  const folder = join(reactNative, 'ReactAndroid/src/main/java/com/facebook/react/internal/featureflags');
  const sources = ['ReactNativeFeatureFlagsDefaults.kt', 'ReactNativeNewArchitectureFeatureFlagsDefaults.kt'].map(
    (file) => readFileSync(join(folder, file), 'utf8'),
  );
  const flags = sources.join('\n').matchAll(/override fun (\w+)\(\): \w+ = (true|false|[\d.]+)/g);
  return Object.fromEntries([...flags].map(([, name, value]) => [name, JSON.parse(value!)]));
}
