export { default } from '@/routes/(root)/confirm';
