import type { Copies } from './copies';
import type { Realm } from './realms';

type Handler = (time: number, event: object) => void;

/** The native half of react-native-reanimated. It only stores which worklet waits for which event. */
export function createReanimatedModule({ makerOf }: Copies, uiRealm: Realm) {
  const handlers = new Map<number, { event: string; viewTag: number; getHandler: () => Handler }>();
  let nextId = 1;

  const module: Record<string, unknown> = {
    registerEventHandler(handler: object, event: string, viewTag: number) {
      const make = makerOf(handler);
      handlers.set(nextId, { event, viewTag, getHandler: () => make(uiRealm) as Handler });
      return nextId++;
    },
    unregisterEventHandler: (id: number) => void handlers.delete(id),
    getViewProp: async () => '',
    registerSensor: () => -1,
    subscribeForKeyboardEvents: () => 1,
    getSettledUpdates: () => [],
    getStaticFeatureFlag: () => false,
  };
  for (const name of functionsWithoutEffect) module[name] = () => {};

  return {
    module,
    /** -1 means every view. */
    handlersOf: (event: string, viewTag: number): Handler[] =>
      [...handlers.values()]
        .filter((handler) => handler.event === event && [-1, viewTag].includes(handler.viewTag))
        .map(({ getHandler }) => getHandler()),
  };
}

const functionsWithoutEffect = [
  'unregisterSensor',
  'setDynamicFeatureFlag',
  'unsubscribeFromKeyboardEvents',
  'configureLayoutAnimationBatch',
  'setShouldAnimateExitingForTag',
  'setViewStyle',
  'markNodeAsRemovable',
  'unmarkNodeAsRemovable',
  'registerCSSKeyframes',
  'unregisterCSSKeyframes',
  'applyCSSAnimations',
  'unregisterCSSAnimations',
  'runCSSTransition',
  'unregisterCSSTransition',
  'registerPseudoStyles',
  'unregisterPseudoStyles',
];
