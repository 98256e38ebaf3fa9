/**
 * The construction kit: point-and-click tools that write lines of code once their points
 * are picked. Perpendiculars, parallels and bisectors run through hidden points, so they
 * follow the figure when it is dragged.
 */
import { statement } from "./code-text";
import { type Construction, nextAvailablePointName } from "./constructions";
import { evalPointExpr } from "./expression";
import { codeNumber } from "./numbers";
import { pointsOf } from "./scene";
import type { CompiledFigure, StudioSnap } from "./types";
import { distance } from "./vector";

/** How many points a tool takes; "poly" until the first one is picked again, "tan" a point and a circle. */
type KitPicks = 1 | 2 | 3 | "poly" | "tan";

export interface KitTool {
  id: string;
  name: string;
  picks: KitPicks;
  /** Missing where a pick is all that the tool needs to act. */
  build?: (picked: readonly string[], maker: KitMaker) => Construction;
}

interface KitGroup {
  title: string;
  tools: readonly KitTool[];
}

/** Makes the names and colour words of one construction. */
export class KitMaker {
  constructor(
    readonly figure: CompiledFigure,
    /** The active colour word, empty for black. */
    readonly color: string,
    /** Runs on from figure to figure, so that no hidden name is used twice. */
    private readonly counter: { last: number },
  ) {}

  hid(): string {
    do this.counter.last++;
    while (this.figure.pts.has(`_k${this.counter.last}`));
    return `_k${this.counter.last}`;
  }

  free(...preferred: string[]): string {
    return nextAvailablePointName(this.figure, preferred);
  }

  /** Whether an expression of the figure's points gives a place. */
  exists(place: string): boolean {
    try {
      evalPointExpr(place, this.figure.pts);
      return true;
    } catch {
      return false;
    }
  }

  distOf(a: string, b: string): number {
    const ends = pointsOf(this, a, b);
    return ends ? distance(...ends) : 0;
  }
}

/** A command on the picked points, in the active colour. */
const colored =
  (keyword: string) =>
  (picked: readonly string[], { color }: KitMaker): Construction => ({
    commands: [statement(keyword, ...picked, color)],
  });

/** A line from one of the picked points through a hidden one. */
const throughHidden =
  (from: 0 | 1, place: (...picked: string[]) => string) =>
  (picked: readonly string[], maker: KitMaker): Construction => {
    const k = maker.hid();
    return {
      definitions: [`${k} = ${place(...picked)}`],
      commands: [statement("duong", picked[from]!, k, maker.color), `an ${k}`],
    };
  };

export const KIT: readonly KitGroup[] = [
  {
    title: "Cơ bản",
    tools: [
      { id: "line", name: "Đường thẳng qua 2 điểm", picks: 2, build: colored("duong") },
      { id: "ray", name: "Tia đi qua 2 điểm", picks: 2, build: colored("tia") },
      { id: "vec", name: "Vectơ qua 2 điểm", picks: 2, build: colored("vecto") },
      { id: "poly", name: "Đa giác", picks: "poly", build: colored("dagiac") },
    ],
  },
  {
    title: "Dựng hình",
    tools: [
      {
        id: "mid",
        name: "Trung điểm",
        picks: 2,
        build: ([a, b], maker) => ({
          definitions: [`${maker.free("M", "N", "P", "Q", "I", "K")} = trungdiem(${a}, ${b})`],
        }),
      },
      {
        id: "perpl",
        name: "Đường vuông góc (điểm, rồi 2 điểm của đường)",
        picks: 3,
        build: throughHidden(0, (a, b, c) => `vuonggoc(${a}, ${b}, ${c})`),
      },
      {
        id: "parl",
        name: "Đường song song (điểm, rồi 2 điểm của đường)",
        picks: 3,
        build: throughHidden(0, (a, b, c) => `songsong(${a}, ${b}, ${c})`),
      },
      {
        id: "bis",
        name: "Đường trung trực của đoạn",
        picks: 2,
        build: ([a, b], maker) => {
          const [m, k] = [maker.hid(), maker.hid()];
          return {
            definitions: [`${m} = trungdiem(${a}, ${b})`, `${k} = vuonggoc(${m}, ${a}, ${b})`],
            commands: [statement("duong", m, k, maker.color), `an ${m} ${k}`],
          };
        },
      },
      {
        id: "angbis",
        name: "Đường phân giác (3 điểm, đỉnh ở giữa)",
        picks: 3,
        build: throughHidden(1, (a, b, c) => `chan_phangiac(${b}, ${a}, ${c})`),
      },
      {
        id: "tan",
        name: "Tiếp tuyến từ một điểm tới đường tròn (nhấp điểm, rồi nhấp lên đường tròn)",
        picks: "tan",
      },
    ],
  },
  {
    title: "Đo",
    tools: [
      {
        id: "angm",
        name: "Góc có số đo (3 điểm, đỉnh ở giữa)",
        picks: 3,
        build: (picked, { color }) => ({ commands: [statement("goc", ...picked, "so", color)] }),
      },
      {
        id: "dist",
        name: "Khoảng cách / độ dài",
        picks: 2,
        build: ([a, b]) => ({ commands: [`dodai ${a} ${b}`] }),
      },
      {
        id: "area",
        name: "Diện tích đa giác",
        picks: "poly",
        build: (picked) => ({ commands: [statement("dientich", ...picked)] }),
      },
    ],
  },
  {
    title: "Đường tròn",
    tools: [
      { id: "circ", name: "Đường tròn khi biết tâm và 1 điểm", picks: 2, build: colored("tron") },
      {
        id: "circ3",
        name: "Đường tròn qua 3 điểm",
        picks: 3,
        build: ([a = "", b, c], maker) => {
          const place = `tamngoai(${a}, ${b}, ${c})`;
          if (!maker.exists(place)) {
            return { message: `⚠ Ba điểm ${a}, ${b}, ${c} thẳng hàng nên không có đường tròn đi qua.` };
          }
          const centre = maker.free("I", "O", "K");
          return {
            definitions: [`${centre} = ${place}`],
            commands: [statement("tron", centre, a, maker.color)],
          };
        },
      },
      {
        id: "compass",
        name: "Compa (2 điểm lấy bán kính, rồi nhấp tâm)",
        picks: 3,
        build: ([a = "", b = "", centre = ""], maker) => ({
          commands: [statement("tron", centre, codeNumber(maker.distOf(a, b), 4), maker.color)],
        }),
      },
      {
        id: "semi",
        name: "Nửa đường tròn qua 2 điểm",
        picks: 2,
        build: ([a = "", b = ""], maker) => {
          const k = maker.hid();
          return {
            definitions: [`${k} = trungdiem(${a}, ${b})`],
            commands: [statement("cung", k, a, b, maker.color), `an ${k}`],
          };
        },
      },
      { id: "arc", name: "Cung tròn (tâm, điểm đầu, điểm cuối)", picks: 3, build: colored("cung") },
      { id: "sector", name: "Hình quạt (tâm, điểm đầu, điểm cuối)", picks: 3, build: colored("quat") },
    ],
  },
  {
    title: "Chỉnh sửa",
    tools: [
      { id: "label", name: "Hiện / ẩn tên điểm", picks: 1 },
      { id: "hide", name: "Ẩn điểm", picks: 1 },
    ],
  },
];

export const KITMAP: ReadonlyMap<string, KitTool> = new Map(
  KIT.flatMap(({ tools }) => tools.map((tool) => [tool.id, tool])),
);

/** The active kit tool of a tool mode such as "kit:bis". */
export const kitMode = (toolMode: string): KitTool | undefined =>
  toolMode.startsWith("kit:") ? KITMAP.get(toolMode.slice("kit:".length)) : undefined;

/** The name on the button, without what it says in brackets. */
export const kitCaption = ({ name }: KitTool): string =>
  name.endsWith(")") ? name.slice(0, name.indexOf(" (")) : name;

export function kitBanner({ name, picks }: KitTool, picked: readonly string[]): string {
  if (picks === "tan") {
    return picked.length > 0
      ? `Tiếp tuyến: đã chọn ${picked[0]} → nhấp lên ĐƯỜNG TRÒN`
      : "Tiếp tuyến: nhấp ĐIỂM nằm ngoài đường tròn";
  }
  const chosen = picked.length > 0 ? ` · đã chọn ${picked.join(", ")}` : "";
  const wanted = picks === "poly" ? "lần lượt các đỉnh, nhấp lại đỉnh đầu để xong" : `${picks} điểm`;
  return `${name}: nhấp ${wanted}${chosen}`;
}

type CircleSnap = Extract<StudioSnap, { kind: "circle_point" }>;

/** Both tangents from a point, or the one tangent at a point of the circle. */
export function drawTangents(point: string, circle: CircleSnap, maker: KitMaker): Construction {
  const { figure, color } = maker;
  const { o, r, rp } = circle;
  if (Math.abs(maker.distOf(point, o) - r) <= 1e-5) {
    return throughHidden(0, () => `vuonggoc(${point}, ${o}, ${point})`)([point], maker);
  }
  const touching = (index: 0 | 1): string => `tieptuyen(${point}, ${o}, ${rp ?? codeNumber(r, 4)}, ${index})`;
  if (!maker.exists(touching(0))) return { message: "⚠ Điểm nằm trong đường tròn, không có tiếp tuyến" };
  const first = maker.free("T", "M", "E");
  const second = nextAvailablePointName(figure, ["T'", "N", "F", "T2"], [first]);
  return {
    definitions: [`${first} = ${touching(0)}`, `${second} = ${touching(1)}`],
    commands: [first, second].map((name) => statement("duong", point, name, color)),
  };
}
