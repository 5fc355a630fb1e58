export { ClipDetailRoute as default } from '@/features/clips/ClipDetailRoute';
