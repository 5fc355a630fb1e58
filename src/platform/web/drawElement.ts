/**
 * A PNG of an element as the page shows it. A copy of the element is drawn inside an SVG. An SVG can't load other
 * files, so styles, images and fonts are embedded.
 */
export async function drawElement(element: HTMLElement): Promise<Blob> {
  // The size is in CSS pixels, as laid out on the page, and serves both the SVG and the canvas.
  const { width, height } = element.getBoundingClientRect();
  const [copy, fonts] = await Promise.all([copyWithStyles(element), copyFonts(element)]);
  // Markup inside `foreignObject` must be well-formed XML. The serializer closes every tag and
  // writes the namespace, which `outerHTML` wouldn't do for a `<br>`.
  const content = new XMLSerializer().serializeToString(copy);
  const picture = await loadImage(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">` +
      `<style>${fonts}</style><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`,
  );
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * devicePixelRatio);
  // Device pixels, so that letters stay sharp: an element of 300 × 200 on a screen with ratio 2
  // gives a canvas of 600 × 400.
  canvas.height = Math.round(height * devicePixelRatio);
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) => {
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('The picture could not be drawn'))));
  });
}

async function loadImage(drawing: string): Promise<HTMLImageElement> {
  const image = new Image();
  // Without the encoding, the first `#` of a colour or an id would end the address.
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(drawing)}`;
  await image.decode();
  return image;
}

/**
 * Clones one node without its children, then calls itself for each child. Text nodes skip the
 * styling. The page's style sheets don't reach into the SVG, so each element carries its computed
 * style inline.
 */
async function copyWithStyles(node: Node): Promise<Node> {
  const copy = node.cloneNode(false);
  if (node instanceof Element) {
    const look = getComputedStyle(node);
    const { style } = copy as HTMLElement;
    for (const name of look) style.setProperty(name, look.getPropertyValue(name));
    // Must follow the loop, which has just set the same property with its original addresses.
    style.setProperty('background-image', await embedAddresses(look.backgroundImage));
    if (node instanceof HTMLImageElement) (copy as HTMLImageElement).src = await readAsDataUrl(node.currentSrc);
  }
  // `Promise.all` keeps the order of the children, whichever finishes first.
  (await Promise.all(Array.from(node.childNodes, copyWithStyles))).forEach((child) => copy.appendChild(child));
  return copy;
}

/** The CSS rules of the fonts that the element uses. */
async function copyFonts(element: HTMLElement): Promise<string> {
  // One long string of all font lists. Quotes are removed from a rule's family name below, because
  // only one of the two sides may have them.
  const families = Array.from(element.querySelectorAll('*'), (part) => getComputedStyle(part).fontFamily).join();
  const rules = Array.from(document.styleSheets, (sheet) => Array.from(sheet.cssRules)).flat();
  const used = rules.filter(
    (rule): rule is CSSFontFaceRule =>
      rule instanceof CSSFontFaceRule &&
      families.includes(rule.style.getPropertyValue('font-family').replace(/["']/g, '')),
  );
  return (await Promise.all(used.map((rule) => embedAddresses(rule.cssText)))).join('');
}

/**
 * Replaces each `url(...)` by its data. A value such as `none` has no match and comes back
 * unchanged.
 */
async function embedAddresses(css: string): Promise<string> {
  const addresses = Array.from(css.matchAll(/url\("?([^")]+)"?\)/g), ([, address]) => address!);
  const embedded = await Promise.all(addresses.map(readAsDataUrl));
  return addresses.reduce((text, address, index) => text.replace(address, embedded[index]!), css);
}

async function readAsDataUrl(address: string): Promise<string> {
  // An image without a source has an empty `currentSrc`, and embedded data needs no request.
  if (!address || address.startsWith('data:')) return address;
  const blob = await (await fetch(address)).blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error ?? new Error(address));
    reader.readAsDataURL(blob);
  });
}
