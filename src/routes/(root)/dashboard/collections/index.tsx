export { default } from '@/routes/(root)/collections/index';
