export { EpisodeChatRoute as default } from '@/features/ask/chat/EpisodeChatScreen';
