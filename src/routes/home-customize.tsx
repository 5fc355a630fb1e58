export { HomeCustomizeScreen as default } from '@/features/account/home/HomeCustomizeScreen';
