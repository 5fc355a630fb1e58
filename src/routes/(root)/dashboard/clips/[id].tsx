export { default } from '@/routes/(root)/clips/[id]';
