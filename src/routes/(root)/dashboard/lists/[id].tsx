export { default } from '@/routes/(root)/lists/[id]';
