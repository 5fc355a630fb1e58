export { AskHistoryScreen as default } from '@/features/ask/AskHistoryScreen';
