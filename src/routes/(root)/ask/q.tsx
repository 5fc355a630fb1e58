export { AskQuestionRoute as default } from '@/features/ask/AskQuestionScreen';
