export { default } from '@/routes/(root)/library/hidden';
