import { Keyboard } from 'react-native';
import { useRouter } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import { isAskQuestionTooLong } from '../model/askQuestion';

/** Opens the page that answers a question. If the question can't be sent, nothing happens and the result is false. */
export function useOpenQuestion(): (text: string) => boolean {
  const router = useRouter();
  const isSignedIn = useAuth().user !== null;
  return (text) => {
    const question = text.trim();
    if (!isSignedIn || question === '' || isAskQuestionTooLong(question)) return false;
    Keyboard.dismiss();
    router.push({ pathname: '/ask/q', params: { q: question } });
    return true;
  };
}
