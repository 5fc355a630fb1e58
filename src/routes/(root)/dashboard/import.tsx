export { default } from '@/routes/(root)/import';
