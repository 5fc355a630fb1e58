import { z } from 'zod';

export const signInFormSchema = z.object({
  email: z.string().trim().pipe(z.email()),
  password: z.string().min(1, 'password-required'),
});

export type SignInForm = z.infer<typeof signInFormSchema>;
