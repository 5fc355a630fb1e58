export { default } from '@/routes/(root)/reset-password';
