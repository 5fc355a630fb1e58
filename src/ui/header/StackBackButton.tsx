import { useRouter } from 'expo-router';
import ChevronLeftIcon from 'lucide-react-native/icons/chevron-left';
import { useTranslation } from '@/locales/useTranslation';
import { HeaderCircleButton } from './HeaderCircleButton';

type StackBackButtonProps = {
  /** Without it, the router decides. */
  canGoBack?: boolean;
  onPress?: () => void;
};

/** Goes back one page. If a link opened the page and there is none before it, opens the app's start page. */
export function StackBackButton({ canGoBack, onPress }: StackBackButtonProps) {
  const { t } = useTranslation();
  const router = useRouter();

  const goBack = () => {
    if (onPress) onPress();
    else if (canGoBack ?? router.canGoBack()) router.back();
    else router.replace('/');
  };

  return (
    <HeaderCircleButton
      accessibilityLabel={t('common.back')}
      icon={ChevronLeftIcon}
      iconSize={22}
      iconStrokeWidth={2.25}
      onPress={goBack}
      testID="stack-back"
    />
  );
}
