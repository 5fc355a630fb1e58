import AudioLinesIcon from 'lucide-react-native/icons/audio-lines';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useAuth } from '@/core/session/AuthProvider';
import { useIsAccountLeft } from '@/core/session/useAccountScope';
import { useTranslation } from '@/locales/useTranslation';
import { MainTabRedirect } from '@/navigation/mainTabs';
import { usePageParams } from '@/navigation/usePageParams';
import { useAppMotion } from '@/ui/MotionProvider';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { motion } from '@/ui/theme';
import { AskAnswerView } from './answer/AskAnswerView';
import { AnswerWaiting } from './page/AnswerWaiting';
import { AskAnswerLayout } from './page/AskAnswerLayout';
import { useNewAnswer } from './page/useNewAnswer';

export function AskQuestionRoute() {
  const { q, related } = usePageParams();
  return <AskQuestionScreen question={String(q ?? '')} related={related === 'true'} />;
}

type AskQuestionScreenProps = { question: string; related?: boolean };

/** Sends a new question and shows the answer. */
function AskQuestionScreen({ question, related = false }: AskQuestionScreenProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const isAccountLeft = useIsAccountLeft();
  const trimmed = question.trim();
  if (trimmed === '') return <MainTabRedirect name="ask" />;
  if (!user) {
    return (
      <SignedOutScreen
        description={t('ask.signInDescription')}
        icon={AudioLinesIcon}
        showBack
        title={t('ask.title')}
        tone="ask"
      />
    );
  }
  // The next account must not ask what the last one wanted to know: the question would be kept in its history.
  if (isAccountLeft) return <MainTabRedirect name="ask" />;
  // A new question gets a new screen. So no answer shows under another question.
  return <AskQuestionContent key={`${question}:${related}`} question={trimmed} related={related} />;
}

function AskQuestionContent({ question, related }: Required<AskQuestionScreenProps>) {
  const { reduceMotion } = useAppMotion();
  const answer = useNewAnswer(question, related);
  const result = answer.state === 'answered' ? answer.result : null;
  return (
    <AskAnswerLayout hash={result?.hash} question={question} showFollowUp={result !== null}>
      {answer.state === 'waiting' && <AnswerWaiting isLong={answer.isLong} />}
      {answer.state === 'failed' && <QueryFeedback error message={answer.message} onRetry={answer.retry} />}
      {result && (
        <Animated.View entering={reduceMotion ? undefined : FadeIn.duration(motion.deliberate)}>
          <AskAnswerView
            answer={result.answer}
            relatedQuestions={result.relatedQuestions ?? []}
            sources={result.sources ?? []}
          />
        </Animated.View>
      )}
    </AskAnswerLayout>
  );
}
