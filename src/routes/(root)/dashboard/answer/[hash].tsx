export { default } from '@/routes/(root)/ask/[hash]';
