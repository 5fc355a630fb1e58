export { ObsidianConnectScreen as default } from '@/features/export/ObsidianConnectScreen';
