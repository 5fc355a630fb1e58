import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

export const signInFormSchema = onFirstUse(() =>
  z.object({
    email: z.string().trim().pipe(z.email()),
    password: z.string().min(1, 'password-required'),
  }),
);

export type SignInForm = z.infer<typeof signInFormSchema>;
