import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

const PASSWORD_RULES = 'password-rules';
export const PASSWORD_MISMATCH = 'password-mismatch';

const longEnough = onFirstUse(() => z.string().min(8, PASSWORD_RULES));

export const resetPasswordSchema = onFirstUse(() =>
  z
    .object({
      password: longEnough.regex(/^(?=.*[a-z])(?=.*[A-Z])(?=.*[0-9])/s, PASSWORD_RULES),
      confirmPassword: longEnough,
    })
    .refine(({ password, confirmPassword }) => password === confirmPassword, {
      message: PASSWORD_MISMATCH,
      path: ['confirmPassword'],
    }),
);

export type ResetPasswordValues = z.infer<typeof resetPasswordSchema>;
