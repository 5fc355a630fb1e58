/** Draws markdown as text that can be selected. */
export { EnrichedMarkdownText as MarkdownView } from 'react-native-enriched-markdown';
