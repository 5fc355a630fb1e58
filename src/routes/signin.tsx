export { default } from '@/routes/sign-in';
