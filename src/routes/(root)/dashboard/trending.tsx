export { default } from '@/routes/(root)/trending';
