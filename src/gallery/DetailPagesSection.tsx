import { BackdropSpecimens } from './detail/BackdropSpecimens';
import { GlassPageSpecimen } from './detail/GlassPageSpecimen';
import { PhoneFrame } from './detail/PhoneFrame';
import { PodcastPageSpecimen } from './detail/PodcastPageSpecimen';
import { Specimen } from './Specimen';

export function DetailPagesSection() {
  return (
    <>
      <Specimen column title="A podcast's header over one page">
        <PhoneFrame>
          <PodcastPageSpecimen podId="11" />
        </PhoneFrame>
      </Specimen>
      <Specimen column title="A bar and a dock that turn to glass">
        <PhoneFrame height={480}>
          <GlassPageSpecimen title="Questions" />
        </PhoneFrame>
      </Specimen>
      <BackdropSpecimens />
    </>
  );
}
