import { setTimeout as wait } from 'node:timers/promises';
import type { Canvas, Image, Paint, RRect } from 'canvaskit-wasm';
import { insets, screen } from '../phone/screen';
import { Images } from './images';
import { clips, readWindows, withInner, type NativeView } from './nativeViews';
import { drawSvg } from './svg';
import { colorOf } from './texts';
import { sourceOf, type Props, type ViewTree } from './viewTree';

const CORNERS = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'] as const;
const EDGES = ['Left', 'Top', 'Right', 'Bottom'] as const;
const [BLACK, WHITE] = [-0x1000000, -1];

/** Draws what the phone would show now, as a PNG. Web pages and videos are grey. */
export async function takePicture(tree: ViewTree): Promise<Uint8Array> {
  const windows = readWindows(tree);
  const images = await loadImages(tree, windows.flatMap(withInner));
  const { kit } = tree.texts;
  const surface = kit.MakeSurface(Math.round(screen.width * screen.scale), Math.round(screen.height * screen.scale))!;
  new Painter(tree, surface.getCanvas(), images).drawAll(windows);
  surface.flush();
  const picture = surface.makeImageSnapshot();
  const bytes = picture.encodeToBytes()!;
  picture.delete();
  surface.delete();
  return bytes;
}

/** Some covers never come. Their places stay empty, as on a phone. */
const LONGEST_LOADING = 2000;

async function loadImages(tree: ViewTree, views: NativeView[]): Promise<Map<string, Image>> {
  const images = new Images(tree.texts.kit);
  const uris = new Set(views.flatMap(({ props }) => sourceOf(props) ?? []));
  const limit = wait(LONGEST_LOADING, null);
  const loaded = await Promise.all(
    [...uris].map(async (uri) => [uri, await Promise.race([images.load(uri), limit])] as const),
  );
  return new Map(loaded.filter((pair): pair is [string, Image] => pair[1] !== null));
}

class Painter {
  #kit;
  constructor(
    private tree: ViewTree,
    private canvas: Canvas,
    private images: Map<string, Image>,
  ) {
    this.#kit = tree.texts.kit;
  }

  drawAll(windows: NativeView[]): void {
    this.canvas.clear(colorOf(this.#kit, screen.isDark ? BLACK : WHITE));
    this.canvas.scale(screen.scale, screen.scale);
    for (const window of windows) {
      if (window.node.name === 'TrueSheetView') this.#drawSheet(window);
      else this.#draw(window);
    }
    const { height, top } = this.tree.keyboard;
    if (height) {
      const keyboard = this.#kit.XYWHRect(0, top, screen.width, height);
      this.#paint(screen.isDark ? 0xff2c2c30 : 0xffd5d7dc, undefined, (paint) => this.canvas.drawRect(keyboard, paint));
    }
    this.#drawSystemBars();
  }

  #paint(color: unknown, change?: (paint: Paint) => void, draw?: (paint: Paint) => void): void {
    const paint = new this.#kit.Paint();
    paint.setAntiAlias(true);
    paint.setColor(colorOf(this.#kit, color));
    change?.(paint);
    draw?.(paint);
    paint.delete();
  }

  /** The clock and the line for gestures, so that it shows if something lies under them. */
  #drawSystemBars(): void {
    const { width, height } = screen;
    const line = this.#kit.RRectXY(this.#kit.XYWHRect(width / 2 - 54, height - insets.bottom / 2 - 2, 108, 4), 2, 2);
    this.#paint(screen.isDark ? 0x99ffffff : 0x99000000, undefined, (paint) => this.canvas.drawRRect(line, paint));
    const node = {
      tag: -1,
      name: 'RCTText',
      handle: null,
      props: { fontSize: 13, color: screen.isDark ? WHITE : BLACK },
    };
    const raw = { ...node, name: 'RCTRawText', props: { text: '12:30' }, children: [] };
    this.#drawText({ ...node, children: [raw] }, 16, 4, 80);
  }

  #drawSheet(window: NativeView): void {
    const { dimColor = BLACK, dimOpacity = 0.5, backgroundColor = WHITE, cornerRadius = 16 } = window.props;
    const whole = this.#kit.XYWHRect(0, 0, screen.width, screen.height);
    this.#paint(
      dimColor,
      (paint) => paint.setAlphaf(dimOpacity),
      (paint) => this.canvas.drawRect(whole, paint),
    );
    const radius = { borderTopLeftRadius: cornerRadius, borderTopRightRadius: cornerRadius };
    this.#draw({ ...window, props: { backgroundColor, overflow: 'hidden', ...radius } });
  }

  #draw(view: NativeView): void {
    const { props, node, width, height, matrix } = view;
    const opacity = Number(props.opacity ?? 1);
    if (opacity <= 0) return;
    const { canvas } = this;
    canvas.save();
    canvas.translate(view.x, view.y);
    const [a, b, c, d, e, f] = matrix;
    canvas.concat([a, c, e, b, d, f, 0, 0, 1]);
    if (opacity < 1)
      this.#paint(
        BLACK,
        (paint) => paint.setAlphaf(opacity),
        (paint) => canvas.saveLayer(paint),
      );

    const shape = this.#shapeOf(props, width, height);
    this.#drawBox(props, shape);
    const clipsChildren = clips(view) || /ExpoImage|RCTImage|WebView/.test(node.name);
    if (clipsChildren) canvas.clipRRect(shape, this.#kit.ClipOp.Intersect, true);
    this.#drawContent(view, shape);
    canvas.translate(-view.scroll.x, -view.scroll.y);
    for (const child of view.children) this.#draw(child);
    if (opacity < 1) canvas.restore();
    canvas.restore();
  }

  #shapeOf(props: Props, width: number, height: number, inset = 0): RRect {
    const most = Math.min(width, height) / 2;
    const radii = CORNERS.flatMap((corner) => {
      const given = props[`border${corner}Radius`] ?? props.borderRadius ?? 0;
      const radius = typeof given === 'string' ? (parseFloat(given) / 100) * Math.min(width, height) : given;
      const shown = Math.max(0, Math.min(radius, most) - inset);
      return [shown, shown];
    });
    return Float32Array.of(inset, inset, width - inset, height - inset, ...radii);
  }

  #drawBox(props: Props, shape: RRect): void {
    const { canvas } = this;
    const kit = this.#kit;
    for (const shadow of props.boxShadow ?? []) {
      if (shadow.inset) continue;
      const { offsetX = 0, offsetY = 0, blurRadius = 0, spreadDistance = 0, color } = shadow;
      const place = Float32Array.from(shape);
      [-spreadDistance, -spreadDistance, spreadDistance, spreadDistance].forEach(
        (way, index) => (place[index]! += way),
      );
      canvas.save();
      canvas.clipRRect(shape, kit.ClipOp.Difference, true);
      canvas.translate(offsetX, offsetY);
      const blur = (paint: Paint) => {
        if (blurRadius) paint.setMaskFilter(kit.MaskFilter.MakeBlur(kit.BlurStyle.Normal, blurRadius / 2, true));
      };
      this.#paint(color, blur, (paint) => canvas.drawRRect(place, paint));
      canvas.restore();
    }
    if (props.backgroundColor) this.#paint(props.backgroundColor, undefined, (paint) => canvas.drawRRect(shape, paint));
    this.#drawBorder(props, shape);
  }

  #drawBorder(props: Props, shape: RRect): void {
    const [, , right, bottom] = shape as unknown as [number, number, number, number];
    const widths = EDGES.map((edge) => Number(props[`border${edge}Width`] ?? props.borderWidth ?? 0));
    const colors = EDGES.map((edge) => props[`border${edge}Color`] ?? props.borderColor ?? BLACK);
    const [first] = widths as [number];
    const stroke = (paint: Paint) => {
      paint.setStyle(this.#kit.PaintStyle.Stroke);
      paint.setStrokeWidth(first);
      if (props.borderStyle === 'dashed') paint.setPathEffect(this.#kit.PathEffect.MakeDash([first * 3, first * 3], 0));
    };
    if (widths.every((width) => width === first)) {
      const line = this.#shapeOf(props, right, bottom, first / 2);
      if (first) this.#paint(colors[0], stroke, (paint) => this.canvas.drawRRect(line, paint));
      return;
    }
    const [left, top, rightWidth, bottomWidth] = widths as [number, number, number, number];
    if (shape.subarray(4).some((radius) => radius > 0)) {
      const insets = [left, top, rightWidth, top, rightWidth, bottomWidth, left, bottomWidth];
      const radii = insets.map((inset, index) => Math.max(0, shape[4 + index]! - inset));
      const inner = Float32Array.of(left, top, right - rightWidth, bottom - bottomWidth, ...radii);
      const color = colors[widths.findIndex((width) => width > 0)];
      this.#paint(color, undefined, (paint) => this.canvas.drawDRRect(shape, inner, paint));
      return;
    }
    const lines = [
      [0, 0, left, bottom],
      [0, 0, right, top],
      [right - rightWidth, 0, rightWidth, bottom],
      [0, bottom - bottomWidth, right, bottomWidth],
    ] as const;
    lines.forEach(([x, y, width, height], index) => {
      if (!widths[index]) return;
      const line = this.#kit.XYWHRect(x, y, width, height);
      this.#paint(colors[index], undefined, (paint) => this.canvas.drawRect(line, paint));
    });
  }

  #drawContent({ node, props, width, height }: NativeView, shape: RRect): void {
    const view = { ...node, props };
    if (node.name === 'RCTText' || typeof props.markdown === 'string') this.#drawText(view, 0, 0, width);
    else if (node.name === 'AndroidTextInput') this.#drawField(view, width, height);
    else if (node.name === 'RNSVGSvgViewAndroid') this.#drawSvg(node, { width, height });
    else if (/ExpoImage|RCTImage/.test(node.name)) this.#drawImage(props, width, height);
    else if (node.name.endsWith('ExpoBlurView')) this.#drawBlur(props, shape);
    else if (node.name.endsWith('ExpoLinearGradient')) this.#drawGradient(props, width, height, shape);
    else if (/WebView|VideoView/.test(node.name))
      this.#paint(0x22888888, undefined, (paint) => this.canvas.drawRRect(shape, paint));
  }

  /** The phone draws it as a bitmap in the view's own size: what enlarges the view enlarges its pixels. */
  #drawSvg(node: NativeView['node'], { width, height }: { width: number; height: number }): void {
    const { canvas } = this;
    const kit = this.#kit;
    const [xToX, , , yToX] = canvas.getTotalMatrix();
    const isEnlarged = Math.hypot(xToX!, yToX!) > screen.scale * 1.01;
    const [columns, rows] = [Math.floor(width * screen.scale), Math.floor(height * screen.scale)];
    const surface = isEnlarged && columns > 0 && rows > 0 ? kit.MakeSurface(columns, rows) : null;
    if (!surface) return drawSvg(kit, canvas, node, { width, height });
    surface.getCanvas().scale(screen.scale, screen.scale);
    drawSvg(kit, surface.getCanvas(), node, { width, height });
    const bitmap = surface.makeImageSnapshot();
    const place = kit.XYWHRect(0, 0, columns / screen.scale, rows / screen.scale);
    canvas.drawImageRectOptions(
      bitmap,
      kit.XYWHRect(0, 0, columns, rows),
      place,
      kit.FilterMode.Linear,
      kit.MipmapMode.None,
    );
    bitmap.delete();
    surface.delete();
  }

  #drawText(view: Parameters<ViewTree['texts']['paragraphOf']>[0], x: number, y: number, width: number): void {
    this.canvas.save();
    const left = Number(view.props.paddingLeft ?? view.props.paddingHorizontal ?? view.props.padding ?? 0);
    const top = Number(view.props.paddingTop ?? view.props.paddingVertical ?? view.props.padding ?? 0);
    this.canvas.translate(x + left, y + top);
    this.canvas.scale(1 / screen.scale, 1 / screen.scale);
    this.canvas.drawParagraph(this.tree.texts.paragraphOf(view, width - 2 * left), 0, 0);
    this.canvas.restore();
  }
  /** A field with one line has its text in the middle. */
  #drawField(view: Parameters<ViewTree['texts']['paragraphOf']>[0], width: number, height: number): void {
    const text = this.tree.texts.paragraphOf(view, width).getHeight() / screen.scale;
    const isTop = view.props.multiline && view.props.textAlignVertical !== 'center';
    const top = isTop ? 0 : (height - text) / 2;
    const props = { ...view.props, paddingTop: 0 };
    this.canvas.save();
    this.canvas.clipRect(this.#kit.XYWHRect(0, 0, width, height), this.#kit.ClipOp.Intersect, true);
    this.#drawText(isTop ? view : { ...view, props }, 0, top, width);
    this.canvas.restore();
  }

  #drawImage(props: Props, width: number, height: number): void {
    const image = this.images.get(sourceOf(props) ?? '');
    if (!image) return;
    const fit = props.contentFit ?? props.resizeMode ?? 'cover';
    const [x, y] = [width / image.width(), height / image.height()];
    const scale = fit === 'contain' ? Math.min(x, y) : Math.max(x, y);
    const size = fit === 'fill' ? { width, height } : { width: image.width() * scale, height: image.height() * scale };
    const from = this.#kit.XYWHRect(0, 0, image.width(), image.height());
    const to = this.#kit.XYWHRect((width - size.width) / 2, (height - size.height) / 2, size.width, size.height);
    const { FilterMode, MipmapMode, ColorFilter, BlendMode } = this.#kit;
    const tint = (paint: Paint) => {
      if (props.tintColor)
        paint.setColorFilter(ColorFilter.MakeBlend(colorOf(this.#kit, props.tintColor), BlendMode.SrcIn));
    };
    this.#paint(BLACK, tint, (paint) =>
      this.canvas.drawImageRectOptions(image, from, to, FilterMode.Linear, MipmapMode.Linear, paint),
    );
  }

  #drawGradient({ colors, locations, startPoint, endPoint }: Props, width: number, height: number, shape: RRect): void {
    const [x1, y1] = startPoint ?? [0.5, 0];
    const [x2, y2] = endPoint ?? [0.5, 1];
    const shown = colors.map((color: unknown) => colorOf(this.#kit, color));
    const ends = [[x1 * width, y1 * height] as number[], [x2 * width, y2 * height] as number[]] as const;
    const shader = this.#kit.Shader.MakeLinearGradient(...ends, shown, locations ?? null, this.#kit.TileMode.Clamp);
    this.#paint(
      BLACK,
      (paint) => paint.setShader(shader),
      (paint) => this.canvas.drawRRect(shape, paint),
    );
  }

  /** `TintStyle.kt` of expo-blur. */
  #drawBlur({ intensity = 50, tint = 'default' }: Props, shape: RRect): void {
    const kit = this.#kit;
    const [share, red, green, blue] = /dark/i.test(tint) ? [0.69, 25, 25, 25] : [0.78, 249, 249, 249];
    const filter = kit.ImageFilter.MakeBlur(intensity / 6, intensity / 6, kit.TileMode.Clamp, null);
    this.canvas.save();
    this.canvas.clipRRect(shape, kit.ClipOp.Intersect, true);
    this.canvas.saveLayer(undefined, null, filter);
    const whole = kit.XYWHRect(0, 0, screen.width, screen.height);
    const color = kit.Color(red!, green!, blue!, share! * (intensity / 100));
    this.#paint(
      BLACK,
      (paint) => paint.setColor(color),
      (paint) => this.canvas.drawRect(whole, paint),
    );
    this.canvas.restore();
    this.canvas.restore();
  }
}
