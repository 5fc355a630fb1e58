import type { Canvas, CanvasKit, Paint, Path, Shader } from 'canvaskit-wasm';
import { colorOf } from './texts';
import type { Props, ViewNode } from './viewTree';

type Size = { width: number; height: number };
type Brushes = Map<string, ViewNode>;

/** Draws a view of react-native-svg. */
export function drawSvg(kit: CanvasKit, canvas: Canvas, view: ViewNode, size: Size): void {
  const { minX = 0, minY = 0, vbWidth, vbHeight } = view.props;
  canvas.save();
  let box = size;
  if (vbWidth && vbHeight) {
    const isStretched = view.props.align === 'none';
    const scale = { x: size.width / vbWidth, y: size.height / vbHeight };
    const even = view.props.meetOrSlice === 1 ? Math.max(scale.x, scale.y) : Math.min(scale.x, scale.y);
    const { x, y } = isStretched ? scale : { x: even, y: even };
    canvas.translate((size.width - vbWidth * x) / 2, (size.height - vbHeight * y) / 2);
    canvas.scale(x, y);
    canvas.translate(-minX, -minY);
    box = { width: vbWidth, height: vbHeight };
  }
  const brushes: Brushes = new Map();
  collectBrushes(view, brushes);
  for (const child of view.children) draw({ kit, canvas, brushes, box, currentColor: view.props.color }, child);
  canvas.restore();
}

function collectBrushes(view: ViewNode, brushes: Brushes): void {
  if (/Gradient$/.test(view.name)) brushes.set(view.props.name, view);
  for (const child of view.children) collectBrushes(child, brushes);
}

type Context = { kit: CanvasKit; canvas: Canvas; brushes: Brushes; box: Size; currentColor: unknown };

function draw(context: Context, view: ViewNode, group: Props = {}): void {
  const { kit, canvas, box } = context;
  const { name } = view;
  const props = inherit(view.props, group);
  if (/^RNSVG(Defs|ClipPath|Mask|.*Gradient)$/.test(name)) return;
  canvas.save();
  if (Array.isArray(props.matrix)) {
    const [a, b, c, d, e, f] = props.matrix;
    canvas.concat([a, c, e, b, d, f, 0, 0, 1]);
  }
  const isFaded = (props.opacity ?? 1) < 1;
  if (isFaded) {
    const paint = new kit.Paint();
    paint.setAlphaf(props.opacity);
    canvas.saveLayer(paint);
    paint.delete();
  }
  const path = shapeOf(kit, name, props, box);
  if (path) {
    paintShape(context, path, props);
    path.delete();
  }
  for (const child of view.children) draw(context, child, props);
  if (isFaded) canvas.restore();
  canvas.restore();
}

/**
 * A shape takes from its group what it doesn't set itself (`RenderableView.mergeProperties`). `propList` names what a view
 * sets, also to nothing.
 */
function inherit(props: Props, group: Props): Props {
  const own: string[] = props.propList ?? [];
  const taken = ((group.propList ?? []) as string[]).filter((name) => !own.includes(name));
  if (taken.length === 0) return props;
  return { ...props, ...Object.fromEntries(taken.map((name) => [name, group[name]])), propList: [...own, ...taken] };
}

function shapeOf(kit: CanvasKit, name: string, props: Props, box: Size): Path | null {
  const x = (value: unknown = 0) => lengthOf(value, box.width);
  const y = (value: unknown = 0) => lengthOf(value, box.height);
  const builder = new kit.PathBuilder();
  const finish = () => builder.detachAndDelete();
  switch (name) {
    case 'RNSVGPath':
      builder.delete();
      return kit.Path.MakeFromSVGString(props.d ?? '');
    case 'RNSVGRect': {
      const rect = kit.XYWHRect(x(props.x), y(props.y), x(props.width), y(props.height));
      const radius = x(props.rx ?? props.ry);
      builder.addRRect(kit.RRectXY(rect, radius, y(props.ry ?? props.rx)));
      return finish();
    }
    case 'RNSVGCircle':
      builder.addCircle(x(props.cx), y(props.cy), x(props.r));
      return finish();
    case 'RNSVGEllipse': {
      const [rx, ry] = [x(props.rx), y(props.ry)];
      builder.addOval(kit.XYWHRect(x(props.cx) - rx, y(props.cy) - ry, 2 * rx, 2 * ry));
      return finish();
    }
    case 'RNSVGLine':
      builder.moveTo(x(props.x1), y(props.y1)).lineTo(x(props.x2), y(props.y2));
      return finish();
    default:
      builder.delete();
      return null;
  }
}

/** The kind of a brush that takes its colour from the drawing. */
const CURRENT_COLOR = 2;

function paintShape({ kit, canvas, brushes, currentColor }: Context, path: Path, props: Props): void {
  const paint = new kit.Paint();
  paint.setAntiAlias(true);
  const apply = (brush: Props | null | undefined, opacity = 1): boolean => {
    if (!brush) return false;
    const gradient = brush.type === 1 ? brushes.get(brush.brushRef) : undefined;
    if (brush.type === 1 && !gradient) return false;
    paint.setShader(gradient ? shaderOf(kit, gradient, path) : (null as never));
    const color = gradient ? kit.BLACK : colorOf(kit, brush.type === CURRENT_COLOR ? currentColor : brush.payload);
    paint.setColor(color);
    paint.setAlphaf(color[3]! * opacity);
    return true;
  };
  const fill = props.propList?.includes('fill') ? props.fill : { type: 0, payload: -0x1000000 };
  if (apply(fill, props.fillOpacity)) canvas.drawPath(path, paint);
  if (props.stroke && apply(props.stroke, props.strokeOpacity)) setStroke(kit, paint, props);
  if (props.stroke) canvas.drawPath(path, paint);
  paint.delete();
}

function setStroke(kit: CanvasKit, paint: Paint, props: Props): void {
  const { strokeWidth = 1, strokeLinecap = 0, strokeLinejoin = 0, strokeDasharray, strokeDashoffset } = props;
  paint.setStyle(kit.PaintStyle.Stroke);
  paint.setStrokeWidth(Number(strokeWidth));
  paint.setStrokeCap([kit.StrokeCap.Butt, kit.StrokeCap.Round, kit.StrokeCap.Square][strokeLinecap]!);
  paint.setStrokeJoin([kit.StrokeJoin.Miter, kit.StrokeJoin.Round, kit.StrokeJoin.Bevel][strokeLinejoin]!);
  if (strokeDasharray?.length)
    paint.setPathEffect(kit.PathEffect.MakeDash(strokeDasharray.map(Number), Number(strokeDashoffset ?? 0)));
}

/** Gradients are given in shares of the shape (`gradientUnits` 0), or in points. */
function shaderOf(kit: CanvasKit, { name, props }: ViewNode, path: Path): Shader {
  const [left, top, right, bottom] = path.getBounds() as unknown as [number, number, number, number];
  const isShare = props.gradientUnits !== 1;
  const [width, height] = isShare ? [right - left, bottom - top] : [1, 1];
  const matrix = isShare ? [width, 0, left, 0, height, top, 0, 0, 1] : undefined;
  const at = (value: unknown) => lengthOf(value, 1);
  const steps: number[] = props.gradient ?? [];
  const offsets = steps.filter((_, index) => index % 2 === 0);
  const colors = steps.filter((_, index) => index % 2 === 1).map((color) => colorOf(kit, color));
  const { Clamp } = kit.TileMode;
  if (name === 'RNSVGLinearGradient')
    return kit.Shader.MakeLinearGradient(
      [at(props.x1), at(props.y1)],
      [at(props.x2), at(props.y2)],
      colors,
      offsets,
      Clamp,
      matrix,
    );
  const [rx, ry] = [at(props.rx), at(props.ry)];
  // An ellipse is a stretched circle.
  const [cx, cy, stretch] = [at(props.cx), at(props.cy), ry / (rx || 1)];
  const local = [width, 0, left, 0, height * stretch, top + height * cy * (1 - stretch), 0, 0, 1];
  return kit.Shader.MakeRadialGradient([cx, cy], rx || 0.001, colors, offsets, Clamp, isShare ? local : undefined);
}

const lengthOf = (value: unknown, whole: number): number =>
  typeof value === 'string' && value.endsWith('%') ? (parseFloat(value) / 100) * whole : Number(value);
