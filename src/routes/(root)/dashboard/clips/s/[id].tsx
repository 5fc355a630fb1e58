export { SharedClipRoute as default } from '@/features/clips/SharedClipScreen';
