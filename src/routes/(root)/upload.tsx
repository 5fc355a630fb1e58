export { UploadScreen as default } from '@/features/import/upload/UploadScreen';
