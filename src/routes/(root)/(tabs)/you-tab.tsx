export { YouTabPlaceholderRoute as default } from '@/shell/navigation/TabsLayout';
