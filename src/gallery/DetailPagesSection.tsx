import { BackdropSpecimens } from './detail/BackdropSpecimens';
import { GlassPage } from './detail/GlassPage';
import { PhoneFrame } from './detail/PhoneFrame';
import { PodcastPage } from './detail/PodcastPage';
import { Specimen } from './Specimen';

export function DetailPagesSection() {
  return (
    <>
      <Specimen column title="A podcast's header over one page">
        <PhoneFrame>
          <PodcastPage podId="11" />
        </PhoneFrame>
      </Specimen>
      <Specimen column title="A bar and a dock that turn to glass">
        <PhoneFrame height={480}>
          <GlassPage title="Questions" />
        </PhoneFrame>
      </Specimen>
      <BackdropSpecimens />
    </>
  );
}
