/**
 * Creates a schema when it is first used: `onFirstUse(() => z.object({ … }))`. Loading zod and creating all schemas at
 * the start would take about 50 ms.
 */
export function onFirstUse<Made extends object>(make: () => Made): Made {
  let made: Made | undefined;
  const getMade = () => (made ??= make());
  return new Proxy({} as Made, {
    get(_, name) {
      const value: unknown = Reflect.get(getMade(), name);
      return typeof value === 'function' ? value.bind(made) : value;
    },
    has: (_, name) => name in getMade(),
  });
}
