export { default } from '@/routes/(root)/search';
