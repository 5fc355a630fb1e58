export { ResetPasswordRoute as default } from '@/shell/auth/ResetPasswordScreen';
