import './src/platform/pluralRules';
import './src/platform/crypto';
import './src/runtime/registerRoots';
import 'expo-router/entry';
