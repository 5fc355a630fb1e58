export { AskAnswerRoute as default } from '@/features/ask/AskAnswerScreen';
