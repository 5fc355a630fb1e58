export { default } from '@/routes/(root)/episodes/[id]';
