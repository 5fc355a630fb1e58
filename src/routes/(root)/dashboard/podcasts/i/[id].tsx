export { default } from '@/routes/(root)/podcasts/[id]';
