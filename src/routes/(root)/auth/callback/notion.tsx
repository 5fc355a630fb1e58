export { NotionCallbackScreen as default } from '@/features/export/NotionCallbackScreen';
