export { IndexRoute as default } from '@/shell/navigation/IndexRoute';
