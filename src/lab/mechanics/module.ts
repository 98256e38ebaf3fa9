/** Mechanics: the palette and the finished scenes. */
import { ICONS } from "../icons";
import type { LabModule } from "../module";
import {
  angle,
  at,
  axes,
  BLUE,
  block,
  dim,
  force,
  GREEN,
  ground,
  lever,
  ORANGE,
  plot,
  RED,
  spring,
  text,
  wire,
} from "../templates";

/** A slope of 30 degrees, with the foot of the slope at A. */
const A = [-240, 120] as const;
/**
 * The sine is written out because `Math.sin(Math.PI / 6)` gives slightly less than 0.5. Both
 * values serve `onSlope` and the forces of the scene "nghieng". That scene repeats the angle in
 * the height of its top corner and in the block's `ang` of -30, so another slope means changing
 * all of these together.
 */
const [COS, SIN] = [Math.cos(Math.PI / 6), 0.5];
/** So far up the slope and off it. */
const onSlope = (along: number, off: number): [number, number] => [
  A[0] + along * COS - off * SIN,
  A[1] - along * SIN - off * COS,
];

/**
 * An entry of `add` is a key, a label and an icon; an entry of `tpls` is a key, a title and a
 * function that builds the elements, so each call makes new ones. Y grows downwards, and a body
 * rests when its middle lies half its height above the floor: a block 60 high on a floor at 60
 * sits at 30. A force belongs to a block if it starts in it or on its side, as F does at 45 on a
 * block 90 wide. Keys, labels and the order of forces are used by the tests.
 */
export const co: LabModule = {
  subject: "ly",
  title: "Cơ học",
  icon: "🧱",
  desc: "Lực, mặt phẳng nghiêng, lò xo, ròng rọc, hệ trục, phân tích lực",
  tip: "kéo đầu mũi tên để đổi hướng, độ lớn lực. Vật trên mặt phẳng nghiêng: bấm vào vật, nhập góc nghiêng (ví dụ -30). Quỹ đạo ném tự vẽ theo v₀.",
  add: [
    ["block", "Vật", ICONS.block],
    ["force", "Vectơ lực", ICONS.force],
    ["ground", "Sàn / trần", ICONS.ground],
    ["incline", "MP nghiêng", { line: "M3 19h18V7Z" }],
    ["spring", "Lò xo", ICONS.spring],
    ["pulley", "Ròng rọc", { line: "M18 9a6 6 0 1 1-12 0 6 6 0 0 1 12 0ZM6 9v12M18 9v8", dots: "M12 9h0" }],
    ["traj", "Quỹ đạo ném", { dashed: "M3 20C8 2 16 2 21 20", line: "M3 20l3.5-8" }],
    ["wire", "Dây / đoạn", ICONS.segment],
    ["axes2", "Hệ trục Oxy", ICONS.axes],
    ["angle", "Góc", ICONS.angle],
    ["dot", "Điểm", ICONS.dot],
    ["lever", "Đòn bẩy", { thick: "M2 10h20", line: "M10 13l-3.5 7h7Z" }],
    ["plot", "Đồ thị hàm", { line: "M4 3v17h17", red: "M4 16 18 6" }],
    ["dim", "Mũi tên đo", ICONS.dim],
    ["text", "Chữ", ICONS.text],
  ],
  tpls: [
    [
      "ngang",
      "Vật trên mặt ngang",
      () => [
        ground([-260, 60], [260, 60], { side: 1 }),
        block([0, 30], { w: 90, h: 60, label: "m" }),
        force([0, 30], [0, 130], "P", BLUE),
        force([0, 30], [0, -70], "N", GREEN),
        force([45, 30], [160, 30], "F", RED),
        force([-45, 55], [-130, 55], "Fms", ORANGE),
      ],
    ],
    [
      "nghieng",
      "Mặt phẳng nghiêng",
      () => {
        // The middle is 230 up the slope and 27 off it, at about (-54.3, -18.4). Half the block's
        // height is 26, so it begins 1 clear of the surface. That is within the 2 that `standsOn`
        // allows, so the block still counts as standing there and follows when the slope is moved.
        // A larger gap would leave it behind.
        const middle = onSlope(230, 27);
        // All three arrows are derived from this one length, so it can be changed without
        // upsetting the balance. Adding to the second argument of `onSlope` lengthens an arrow
        // straight off the surface, adding to the first lengthens it up the slope. With 120 that
        // makes N about 103.9 and Fms 60, which together are 120 straight up against the weight.
        // The tests check that the three add up to zero.
        const weight = 120;
        // At rest: the surface carries one part of the weight, friction the other.
        return [
          {
            type: "incline",
            pts: [at(A), at([200, 120]), at([200, 120 - 440 * Math.tan(Math.PI / 6)])],
            label: "α",
          },
          block(middle, { w: 72, h: 52, ang: -30, label: "m" }),
          force(middle, [middle[0], middle[1] + weight], "P", BLUE),
          force(middle, onSlope(230, 27 + weight * COS), "N", GREEN),
          force(middle, onSlope(230 + weight * SIN, 27), "Fms", ORANGE),
        ];
      },
    ],
    [
      "loxo",
      "Lò xo treo vật",
      () => [
        ground([-80, -200], [80, -200], { side: -1 }),
        spring([0, -200], [0, -20], { coils: 10, label: "k" }),
        block([0, 10], { w: 60, h: 60, label: "m" }),
        force([0, 10], [0, 90], "P", BLUE),
        force([0, 10], [0, -70], "Fđh", GREEN),
      ],
    ],
    [
      "rongroc",
      "Ròng rọc cố định",
      () => [
        ground([-80, -220], [80, -220], { side: -1 }),
        wire([0, -220], [0, -150]),
        { type: "pulley", c: at([0, -150]), r: 30, label: "" },
        wire([-30, -150], [-30, 40]),
        wire([30, -150], [30, -10]),
        block([-30, 70], { w: 50, h: 60, label: "m₁" }),
        block([30, 15], { w: 44, h: 50, label: "m₂" }),
        force([-30, 40], [-30, -40], "T", GREEN),
      ],
    ],
    [
      "phantich",
      "Phân tích lực trên hệ trục",
      () => [
        axes([-160, 120], 360, 260),
        force([-160, 120], [60, -60], "F", RED),
        force([-160, 120], [60, 120], "Fx", BLUE, { dash: true }),
        force([-160, 120], [-160, -60], "Fy", BLUE, { dash: true }),
        wire([60, -60], [60, 120], { dash: true, thin: true }),
        wire([60, -60], [-160, -60], { dash: true, thin: true }),
        angle([-160, 120], [-60, 120], [-80, 55], "α", 40),
      ],
    ],
    [
      "nem",
      "Ném xiên",
      () => [
        axes([-240, 140], 580, 280),
        { type: "traj", o: at([-240, 140]), v: at([-150, 40]), label: "v₀" },
        angle([-240, 140], [-170, 140], [-193, 88], "α", 36),
      ],
    ],
    [
      "nemngang",
      "Ném ngang",
      () => [
        ground([-280, 150], [280, 150], { side: 1 }),
        wire([-240, -120], [-240, 150]),
        { type: "traj", o: at([-240, -120]), v: at([-150, -120]), label: "v₀", floor: 150 },
        dim([-270, -120], [-270, 150], "h"),
      ],
    ],
    [
      "donbay",
      "Đòn bẩy – momen lực",
      () => [
        lever([-220, 0], [220, 0], { f: 0.4, label: "O" }),
        // In balance: as many times larger as its arm is shorter.
        force([-210, 0], [-210, 110], "F₁", BLUE),
        force([210, 0], [210, (110 * 166) / 254], "F₂", RED),
        dim([-210, -40], [-44, -40], "d₁"),
        dim([-44, -40], [210, -40], "d₂"),
      ],
    ],
    [
      "vt",
      "Đồ thị v – t",
      () => [
        axes([-220, 140], 460, 260, "t", "v"),
        plot([-220, 140], "1+0.8*x", { xa: 0, xb: 6, sx: 60, sy: 40, label: "v = v₀ + at", color: RED }),
        text([-236, 100], "v₀", 16),
      ],
    ],
    [
      "xt",
      "Đồ thị x – t",
      () => [
        axes([-220, 140], 460, 260, "t", "x"),
        plot([-220, 140], "0.5+0.9*x", { xa: 0, xb: 6.5, sx: 60, sy: 40, label: "vật 1", color: BLUE }),
        plot([-220, 140], "5-0.6*x", { xa: 0, xb: 6.5, sx: 60, sy: 40, label: "vật 2", color: RED }),
      ],
    ],
    [
      "vacham",
      "Va chạm (động lượng)",
      () => [
        ground([-280, 60], [280, 60], { side: 1 }),
        block([-150, 30], { w: 70, h: 60, label: "m₁" }),
        block([120, 35], { w: 60, h: 50, label: "m₂" }),
        force([-115, 30], [-30, 30], "v₁", RED),
        force([150, 35], [200, 35], "v₂", BLUE),
      ],
    ],
  ],
};
