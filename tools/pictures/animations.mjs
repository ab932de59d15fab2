// Lottie animations at 60 frames per second.
import { notch } from './scenes.mjs';

const EVEN = { i: { x: 0.58, y: 1 }, o: { x: 0.42, y: 0 } };
const LINEAR = { i: { x: 1, y: 1 }, o: { x: 0, y: 0 } };

const still = (k) => ({ a: 0, k });
/** `frames` are pairs of frame number and value. */
const moving = (frames, easing = EVEN) => ({
  a: 1,
  k: frames.map(([t, value], index) => ({
    t,
    s: [value].flat(),
    ...(index < frames.length - 1 && { i: easing.i, o: easing.o }),
  })),
});
const animated = (value) => (value?.a === undefined ? still(value) : value);

const rgb = (hex) =>
  [1, 3, 5].map((position) => Number((Number.parseInt(hex.slice(position, position + 2), 16) / 255).toFixed(3)));

const transform = ({ position = [0, 0], turn = 0, scale = [100, 100], opacity = 100 } = {}) => ({
  p: animated(position),
  a: still([0, 0]),
  s: animated(scale),
  r: animated(turn),
  o: animated(opacity),
});

const fill = (colour) => ({ ty: 'fl', c: still([...rgb(colour), 1]), o: still(100), r: 1 });
const stroke = (colour, width) => ({
  ty: 'st',
  c: still([...rgb(colour), 1]),
  o: still(100),
  w: still(width),
  lc: 2,
  lj: 2,
});
const circle = (diameter) => ({ ty: 'el', p: still([0, 0]), s: still([diameter, diameter]) });
const rectangle = (x, y, width, height, radius) => ({
  ty: 'rc',
  p: still([x, y]),
  s: still([width, height]),
  r: still(radius),
});
/** Draws only a part of a line. `from` and `to` are in percent. */
const part = (from, to) => ({ ty: 'tm', s: animated(from), e: animated(to), o: still(0), m: 1 });
const group = (move, ...shapes) => ({ ty: 'gr', it: [...shapes, { ty: 'tr', ...transform(move) }] });

const layer = (length, properties, more) => ({
  ddd: 0,
  ind: 1,
  sr: 1,
  ks: transform(properties),
  ao: 0,
  ip: 0,
  op: length,
  st: 0,
  bm: 0,
  ...more,
});

const film = (width, height, length, layers, assets = []) => ({
  v: '5.5.2',
  fr: 60,
  ip: 0,
  op: length,
  w: width,
  h: height,
  ddd: 0,
  assets,
  layers: layers.map((content, index) => ({ ...content, ind: index + 1 })),
});

export function spinner(colour) {
  const arc = (diameter, width, turn, longest) =>
    group(
      {
        turn: moving(
          [
            [0, 0],
            [90, turn],
          ],
          LINEAR,
        ),
      },
      circle(diameter),
      part(
        0,
        moving([
          [0, 20],
          [45, longest],
          [90, 20],
        ]),
      ),
      stroke(colour, width),
    );
  return film(100, 100, 90, [
    layer(90, { position: [50, 50] }, { ty: 4, shapes: [arc(76, 8, 720, 75), arc(42, 8, -360, 60)] }),
  ]);
}

export function payment(colour, accent, track) {
  const dot = (x, start) =>
    group(
      {
        position: [x, 9],
        opacity: moving([
          [0, 25],
          [start, 25],
          [start + 18, 100],
          [105, 100],
          [120, 25],
        ]),
      },
      circle(4.5),
      fill('#FFFFFF'),
    );
  const card = group(
    {
      position: moving([
        [0, [0, 2]],
        [60, [0, -2]],
        [120, [0, 2]],
      ]),
      turn: -6,
      scale: [130, 130],
    },
    dot(-17, 10),
    dot(-9, 30),
    dot(-1, 50),
    group({}, rectangle(0, -7, 58, 7, 0), fill('#FFFFFF')),
    group({}, rectangle(0, 0, 58, 38, 6), fill(colour)),
  );
  const arc = group(
    {
      turn: moving(
        [
          [0, -90],
          [120, 288],
        ],
        LINEAR,
      ),
    },
    circle(126),
    part(
      moving([
        [0, 0],
        [60, 0],
        [120, 95],
      ]),
      moving([
        [0, 5],
        [60, 95],
        [120, 100],
      ]),
    ),
    stroke(accent, 6),
  );
  return film(150, 150, 120, [
    layer(120, { position: [75, 75] }, { ty: 4, shapes: [card, arc, group({}, circle(126), stroke(track, 6))] }),
  ]);
}

export function tick(colour) {
  const check = {
    ty: 'sh',
    ks: still({
      c: false,
      v: [
        [-17, 1],
        [-5, 13],
        [18, -11],
      ],
      i: [
        [0, 0],
        [0, 0],
        [0, 0],
      ],
      o: [
        [0, 0],
        [0, 0],
        [0, 0],
      ],
    }),
  };
  return film(100, 100, 60, [
    layer(
      60,
      {
        position: [50, 50],
        scale: moving([
          [30, [100, 100]],
          [40, [112, 112]],
          [52, [100, 100]],
        ]),
      },
      {
        ty: 4,
        shapes: [
          group(
            {},
            check,
            part(
              0,
              moving([
                [20, 0],
                [38, 100],
              ]),
            ),
            stroke(colour, 8),
          ),
          group(
            { turn: -90 },
            circle(80),
            part(
              0,
              moving([
                [0, 0],
                [26, 100],
              ]),
            ),
            stroke(colour, 7),
          ),
        ],
      },
    ),
  ]);
}

export function reward(box, lid, ribbon) {
  const bow = (side) =>
    group(
      { position: [side * 11, -27], turn: side * 24 },
      { ty: 'el', p: still([0, 0]), s: still([20, 13]) },
      stroke(ribbon, 5),
    );
  const spark = (x, y, start) =>
    group(
      {
        position: [x, y],
        scale: moving([
          [start, [0, 0]],
          [start + 14, [100, 100]],
          [start + 34, [0, 0]],
        ]),
      },
      {
        ty: 'sr',
        sy: 1,
        p: still([0, 0]),
        r: still(0),
        pt: still(4),
        or: still(9),
        ir: still(3),
        os: still(0),
        is: still(0),
        d: 1,
      },
      fill(ribbon),
    );
  const hop = moving([
    [0, [50, 56]],
    [20, [50, 44]],
    [40, [50, 56]],
    [90, [50, 56]],
  ]);
  const swing = moving([
    [0, 0],
    [12, -7],
    [28, 7],
    [40, 0],
    [90, 0],
  ]);
  return film(100, 100, 90, [
    layer(90, { position: [50, 50] }, { ty: 4, shapes: [spark(-36, -20, 12), spark(37, -26, 20), spark(34, 14, 28)] }),
    layer(
      90,
      { position: hop, turn: swing },
      {
        ty: 4,
        shapes: [
          bow(-1),
          bow(1),
          group({}, rectangle(0, 4, 10, 46, 0), fill(ribbon)),
          group({}, rectangle(0, -14, 58, 14, 4), fill(lid)),
          group({}, rectangle(0, 8, 50, 36, 5), fill(box)),
        ],
      },
    ),
  ]);
}

/**
 * Background of the tray. When closed, its upper 68 units are visible, with a notch for the assistant's circle. In the
 * middle of the animation it is fully open, with a straight edge.
 */
export function trayPanel(colour) {
  const round = 0.5523; // Bézier handle length for a quarter circle
  const [shoulder, arc] = [notch.shoulder * round, notch.radius * round];
  const [left, right] = [180 - notch.radius, 180 + notch.radius];
  const corner = 10 * (1 - round) - 10;
  const panel = (depths, handles) => ({
    c: true,
    v: [
      [0, 458],
      [0, 10],
      [10, 0],
      [left - notch.shoulder, 0],
      [left, depths[0]],
      [180, depths[1]],
      [right, depths[0]],
      [right + notch.shoulder, 0],
      [350, 0],
      [360, 10],
      [360, 458],
    ],
    i: [
      [0, 0],
      [0, 0],
      [corner, 0],
      [0, 0],
      handles.toArc,
      [-arc, 0],
      handles.fromArc,
      [-shoulder, 0],
      [0, 0],
      [0, corner],
      [0, 0],
    ],
    o: [
      [0, 0],
      [0, corner],
      [0, 0],
      [shoulder, 0],
      handles.intoArc,
      [arc, 0],
      handles.outOfArc,
      [0, 0],
      [-corner, 0],
      [0, 0],
      [0, 0],
    ],
  });
  const notched = panel([notch.shoulder, notch.shoulder + notch.radius], {
    toArc: [0, -shoulder],
    intoArc: [0, arc],
    fromArc: [0, arc],
    outOfArc: [0, -shoulder],
  });
  const straight = panel([0, 0], {
    toArc: [-shoulder, 0],
    intoArc: [arc, 0],
    fromArc: [-arc, 0],
    outOfArc: [shoulder, 0],
  });
  const easing = { i: { x: 0.1, y: 1 }, o: { x: 0.42, y: 0 } };
  const outline = moving(
    [
      [0, notched],
      [20, straight],
      [35, notched],
    ],
    easing,
  );
  const rise = moving(
    [
      [0, [0, 397]],
      [20, [0, 7]],
      [35, [0, 397]],
    ],
    easing,
  );
  // The players on phones find the parts of an effect by these names.
  const shadow = {
    ty: 25,
    en: 1,
    nm: 'Drop Shadow',
    ef: [
      { ty: 2, nm: 'Shadow Color', v: still([0, 0, 0, 1]) },
      { ty: 0, nm: 'Opacity', v: still(40.8) },
      { ty: 1, nm: 'Direction', v: still(0) },
      { ty: 0, nm: 'Distance', v: still(8) },
      { ty: 0, nm: 'Softness', v: still(50) },
    ],
  };
  const shape = layer(
    36,
    { scale: [400, 400] },
    {
      ty: 4,
      ef: [shadow],
      shapes: [group({ position: rise }, { ty: 'sh', ks: outline }, fill(colour))],
    },
  );
  return film(
    360,
    465,
    36,
    [layer(36, { scale: [25, 25] }, { ty: 0, refId: 'panel', w: 1440, h: 1860 })],
    [{ id: 'panel', layers: [shape] }],
  );
}
