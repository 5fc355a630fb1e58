export { DownloadsScreen as default } from '@/features/library/downloads/DownloadsScreen';
