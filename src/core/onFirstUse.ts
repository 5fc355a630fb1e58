/**
 * Makes a schema when something of it is first used: `onFirstUse(() => z.object({ … }))`. Making all schemas while the
 * script loads, and loading zod for them, would cost each start some 50 ms.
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
