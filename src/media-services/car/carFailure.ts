import type { TFunction } from 'i18next';

const MESSAGES = {
  'sign-in': 'car.signIn',
  'queue-full': 'car.queueFull',
  'save-failed': 'car.saveFailed',
  unavailable: 'car.unavailable',
  network: 'car.network',
} as const;

export type CarFailureCode = keyof typeof MESSAGES;

/** A failure with a text for the driver. */
export class CarCatalogError extends Error {
  override name = 'CarCatalogError';

  constructor(
    readonly code: CarFailureCode,
    options?: ErrorOptions,
  ) {
    super(code, options);
  }
}

export function toCarFailure(error: unknown, t: TFunction): { error: CarFailureCode; message: string } {
  const code = error instanceof CarCatalogError ? error.code : 'network';
  return { error: code, message: t(MESSAGES[code]) };
}
