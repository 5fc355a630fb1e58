/*
 * Sets detail pages inside frames, so that several page headers can be seen together on one
 * gallery page. The episode, the podcast and the glass sample each get a frame of their own, and
 * only the glass one sets a height, 480. The backdrop specimens come last, without a frame from
 * here.
 */
import { BackdropSpecimens } from './DetailSectionBackdrops';
import { EpisodePage } from './DetailSectionEpisode';
import { DetailSectionFrame } from './DetailSectionFrame';
import { GlassPage } from './DetailSectionGlass';
import { PodcastPage } from './DetailSectionPodcast';
import { Specimen } from './Specimen';

export function DetailSection() {
  return (
    <>
      <Specimen column title="An episode's header over several pages">
        <DetailSectionFrame>
          <EpisodePage episodeId="1101" />
        </DetailSectionFrame>
      </Specimen>
      <Specimen column title="A podcast's header over one page">
        <DetailSectionFrame>
          <PodcastPage podId="11" />
        </DetailSectionFrame>
      </Specimen>
      <Specimen column title="A bar and a dock that turn to glass">
        <DetailSectionFrame height={480}>
          <GlassPage title="Questions" />
        </DetailSectionFrame>
      </Specimen>
      <BackdropSpecimens />
    </>
  );
}
