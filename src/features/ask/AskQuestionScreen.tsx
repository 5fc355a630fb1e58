import AudioLinesIcon from 'lucide-react-native/icons/audio-lines';
import { useTranslation } from 'react-i18next';
import { useAuth } from '@/core/session/AuthProvider';
import { MainTabRedirect } from '@/navigation/mainTabs';
import { usePageParams } from '@/navigation/usePageParams';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { AskAnswerView } from './answer/AskAnswerView';
import { AnswerWaiting } from './page/AnswerWaiting';
import { AskAnswerLayout } from './page/AskAnswerLayout';
import { useNewAnswer, type NewAnswer } from './page/useNewAnswer';

export function AskQuestionRoute() {
  const { q, related } = usePageParams();
  return <AskQuestionScreen question={String(q ?? '')} related={related === 'true'} />;
}

type AskQuestionScreenProps = { question: string; related?: boolean };

/** Sends a new question and shows the answer. */
export function AskQuestionScreen({ question, related = false }: AskQuestionScreenProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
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
  // Another account or question begins anew: no answer may show under the wrong one.
  return <AskQuestionContent key={`${user.id}:${question}:${related}`} question={trimmed} related={related} />;
}

function AskQuestionContent({ question, related }: Required<AskQuestionScreenProps>) {
  const answer = useNewAnswer(question, related);
  const result = answer.state === 'answered' ? answer.result : null;
  return (
    <AskAnswerLayout hash={result?.hash} question={question} showFollowUp={result !== null}>
      {renderAnswer(answer)}
    </AskAnswerLayout>
  );
}

function renderAnswer(answer: NewAnswer) {
  switch (answer.state) {
    case 'waiting':
      return <AnswerWaiting isLong={answer.isLong} />;
    case 'failed':
      return <QueryFeedback error message={answer.message} onRetry={answer.retry} />;
    case 'answered':
      return <AskAnswerView {...answer.result} />;
  }
}
