/*
 * Pins the player and detail header tints in two ways. Tables of exact colours catch any shift in
 * the formulas, and sweeps over many hues check that text reaches a contrast of 4.5 where no exact
 * value is listed. The last tests take the colour maths alone, at its limits. A deliberate change
 * to a lightness or saturation means new values in the tables, while the sweeps should still hold.
 */
import { createColors } from '@/ui/theme';
import { blendOver, colorChroma, contrastRatio, ensureContrast, hslToHex, parseHex } from './colorMath';
import { createDetailHeaderTint, type DetailHeaderTone } from './detailHeaderTint';
import { createPlayerTint } from './playerTint';

/**
 * The app's real theme colours, so a change to the theme can move these results too.
 */
const [light, dark] = [createColors(false), createColors(true)];

describe('the player in the colour of its cover', () => {
  // Joins the colours in the order background, card, cardHover, bottom of the gradient, border.
  const summarize = (base: string, isDark: boolean) => {
    const tint = createPlayerTint(base, isDark ? dark : light, isDark)!;
    const { background, card, cardHover, border } = tint.colors;
    expect(tint.gradientTop).toBe(background);
    return [background, card, cardHover, tint.gradientBottom, border].join(' ');
  };

  // Black and white have no saturation and give pure greys: a lightness of 0.24 is 61 of 255, or
  // 3D.
  test.each([
    ['#000000', true, '#3D3D3D #474747 #525252 #171717 rgba(255, 255, 255, 0.14)'],
    ['#FFFFFF', false, '#D6D6D6 #E0E0E0 #E5E5E5 #EBEBEB rgba(89, 89, 89, 0.16)'],
    ['#7257E8', true, '#2C2259 #332768 #3B2D76 #13111D rgba(255, 255, 255, 0.14)'],
    ['#7257E8', false, '#CCC3F4 #DBD4F7 #E2DDF8 #E5E1F4 rgba(67, 54, 125, 0.16)'],
  ])('%s, dark %s', (base, isDark, expected) => {
    expect(summarize(base, isDark)).toBe(expected);
  });

  it('darkens pure yellow until muted text can be read on it', () => {
    const { colors } = createPlayerTint('#FFFF00', dark, true)!;
    expect(colors.background).toBe('#46461B');
    expect(contrastRatio(colors.background, colors.muted)).toBeGreaterThanOrEqual(4.5);
  });

  it.each([true, false])('keeps red text readable on any cover, dark %s', (isDark) => {
    // The hues go round the circle in steps of 0.05, fully lit and strongly saturated, where the
    // luminance differs most from hue to hue.
    for (let hue = 0; hue < 1; hue += 0.05) {
      const { colors } = createPlayerTint(hslToHex({ h: hue, s: 0.9, l: 0.5 }), isDark ? dark : light, isDark)!;
      // Reads the strip's ink and alpha back from the finished tint, so the test fails if they
      // drift from the values the danger colour was fitted to.
      const [red, green, blue, alpha] = colors.cardSecondary.match(/[\d.]+/g)!.map(Number) as [
        number,
        number,
        number,
        number,
      ];
      const strip = blendOver(colors.background, { red, green, blue }, alpha);
      expect(contrastRatio(colors.danger, strip)).toBeGreaterThanOrEqual(4.5);
    }
  });

  it('reads colours in every usual form and refuses the rest', () => {
    // Spaces, small letters and a missing "#" make no difference, and the alpha 00 is ignored
    // rather than making the colour transparent.
    for (const same of [' 7257e8 ', '#7257E800']) expect(summarize(same, true)).toBe(summarize('#7257E8', true));
    // Three-digit hex is refused as well.
    for (const unusable of ['', 'red', '#FFF']) expect(createPlayerTint(unusable, dark, true)).toBeNull();
  });
});

describe('the header of a detail page', () => {
  const ink = (r: number, g: number, b: number) => (alpha: number) => `rgba(${r}, ${g}, ${b}, ${alpha})`;
  // The light theme's ink for each tone, waiting for its alpha.
  const inks = { episode: ink(96, 63, 47), podcast: ink(83, 60, 82) };

  // "a word" can't be parsed and must act just like null.
  test.each<[string | null, DetailHeaderTone, boolean, string]>([
    [null, 'episode', true, '#4D3123 #2D211B #75452E #CEC1BB rgba(56, 35, 25, 0.54) rgba(195, 145, 121, 0.22)'],
    [null, 'episode', false, '#E6CFC4 #EEE5E1 #E2BDAC #5C4B42 rgba(234, 214, 205, 0.42) rgba(166, 100, 69, 0.24)'],
    [null, 'podcast', true, '#412F40 #282027 #60435F #CBB8CA rgba(47, 34, 47, 0.54) rgba(173, 143, 172, 0.22)'],
    ['a word', 'podcast', false, '#DCCEDB #EAE5E9 #D1BCD0 #5B435A rgba(225, 214, 224, 0.42) rgba(136, 99, 134, 0.24)'],
  ])('without a cover colour (%s): %s, dark %s', (artwork, tone, isDark, expected) => {
    const tint = createDetailHeaderTint(artwork, isDark ? dark : light, isDark, tone);
    const { washTop, washMid, washGlow, mutedText, glassTint, ringStroke } = tint;
    expect([washTop, washMid, washGlow, mutedText, glassTint, ringStroke].join(' ')).toBe(expected);
    // The dark theme draws these parts in fixed white and black, so there is no ink to compare.
    if (isDark) return;
    const { cardBorder, cardDivider, cardFooter, coverShadow, navPillBorder } = tint;
    // In the same order as the alphas below.
    const shades = [cardBorder, cardDivider, cardFooter, coverShadow, navPillBorder];
    expect(shades).toEqual([0.11, 0.09, 0.035, 0.24, 0.15].map(inks[tone]));
  });

  // The first cover equals the episode tone, yet gives #4F3021 instead of #4D3123, because a real
  // cover may keep more saturation. The grey one shows the muted text lifted from 0.72 to 0.78.
  test.each([
    ['#B46D4B', true, '#4F3021', '#D0C4BE'],
    ['#808080', true, '#383838', '#C7C7C7'],
    ['#000000', false, '#D5D5D5', '#4F4F4F'],
  ])('with the cover colour %s, dark %s', (artwork, isDark, washTop, mutedText) => {
    const tint = createDetailHeaderTint(artwork, isDark ? dark : light, isDark, 'episode');
    expect(tint).toMatchObject({ washTop, mutedText });
  });

  it('stays readable over any cover', () => {
    // Collected rather than asserted one by one, so a single run names each cover and wash that
    // falls short.
    const failures: string[] = [];
    for (const isDark of [true, false]) {
      const theme = isDark ? dark : light;
      for (let hue = 0; hue < 1; hue += 0.05) {
        // A vivid, a dark and a pale cover for each hue.
        for (const shade of [
          { s: 1, l: 0.5 },
          { s: 0.6, l: 0.2 },
          { s: 0.4, l: 0.8 },
        ]) {
          const artwork = hslToHex({ h: hue, ...shade });
          const tint = createDetailHeaderTint(artwork, theme, isDark, 'episode');
          for (const wash of [tint.washTop, tint.washMid, tint.washGlow]) {
            // The worse of the two texts decides.
            const least = Math.min(contrastRatio(wash, theme.foreground), contrastRatio(wash, tint.mutedText));
            if (least < 4.5) failures.push(`${artwork} on ${wash}: ${least}`);
          }
        }
      }
    }
    expect(failures).toEqual([]);
  });
});

it('gives up a hopeless contrast after forty steps, and never leaves black and white', () => {
  const grey = { h: 0, s: 0, l: 0.5 };
  // No colour has 21 against both black and white, so all forty steps are used: 0.5 + 40 × 0.01 =
  // 0.9. The sum of small fractions is not exact, hence toBeCloseTo.
  expect(ensureContrast(grey, ['#000000', '#FFFFFF'], 1, 21).l).toBeCloseTo(0.9, 10);
  // Darkening towards black can't raise the contrast with black, so the lightness runs down to 0
  // and is held there.
  expect(ensureContrast({ ...grey, l: 0.2 }, ['#000000'], -1).l).toBe(0);
});

it('measures how colourful a colour looks', () => {
  // Saturation times its lightness factor comes down to the highest channel minus the lowest: (232
  // − 87) / 255 = 0.57.
  expect(colorChroma('#7257E8')).toBeCloseTo((232 - 87) / 255, 10);
  // A grey has no such gap, and a colour name is not hex, so both give 0.
  expect([colorChroma('#888888'), colorChroma('grey')]).toEqual([0, 0]);
  expect(parseHex('#7257E8')).toEqual({ red: 114, green: 87, blue: 232 });
});
