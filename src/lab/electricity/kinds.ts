/** Wires, points where they meet, the symbols on them, and charges. */
import { distance } from "../../common/vec2";
import { circle, label, line, spot } from "../canvas";
import { choice, note, text, tick } from "../fields";
import { handle, type LabKinds, nearLine, nearPoint } from "../kind";
import { nameBeside, nameOver } from "../lettering";
import type { Component, Point, Scene } from "../model";
import { COMP_KINDS, drawComp, halfLength } from "./symbols";
import { autoJunctions, freeSide, snapComp, snapWireEnd } from "./wiring";

/** On the wire that passes there, if one does. */
const newComponent = (kind: string) => (middle: Point, scene: Scene) => {
  // The outer call fixes the kind; the inner function is what create holds. snapComp settles the
  // component in place, and its result is not used.
  const component = { kind, p: middle, ang: 0, label: "" };
  snapComp(component, middle, scene);
  return component;
};

/**
 * One kind can answer to several create keys: dot and source both make a dot, and comp has a "c:"
 * key for each entry of COMP_KINDS.
 */
export const ELECTRICITY = {
  wire: {
    name: "Dây / đường thẳng",
    points: ["a", "b"],
    draw(surface, { a, b, dash, thin, label: name }) {
      surface.lineWidth = thin ? 1.3 : 1.9;
      if (dash) surface.setLineDash([6, 5]);
      line(surface, a, b);
      nameOver(surface, name, a, b);
    },
    drawOver: autoJunctions,
    hit: nearLine(9),
    fields: [tick("dash", "Nét đứt"), tick("thin", "Nét mảnh"), text("label", "Nhãn")],
    create: { wire: ({ x, y }) => ({ a: { x: x - 100, y }, b: { x: x + 100, y } }) },
    hint: "Đang nối dây: kéo từ điểm này tới điểm kia (tự thẳng ngang / dọc, tự hút vào đầu dây khác). Bấm lại nút ✏️ Nối dây hoặc phím Esc để thôi",
    // The order matters: when a wire is drawn with the pointer, the last handle is the one pulled,
    // so b has to stay behind a. The grid point is ignored, since snapWireEnd works out the place
    // from the exact one.
    handles: (wire, scene) =>
      (["a", "b"] as const).map((end) =>
        handle(
          end,
          () => wire[end],
          (_, exact) => void (wire[end] = snapWireEnd(exact, scene, wire, end)),
        ),
      ),
    // Both ends start as the same object. Pulling b leaves a where it is because the handle
    // assigns another point to wire.b instead of changing x and y in the shared one. No wire
    // exists yet, so snapWireEnd gets none to consider.
    begin(at, scene) {
      const start = snapWireEnd(at, scene);
      return { a: start, b: start };
    },
  },

  dot: {
    name: "Điểm nối",
    points: ["p"],
    draw(surface, { p, label: name }, scene) {
      spot(surface, p, 4);
      nameBeside(surface, name, p, freeSide(p, scene), 7);
    },
    hit: nearPoint(16),
    fields: [text("label", "Tên điểm (A, B, C...)")],
    create: { dot: (p) => ({ p, label: "" }), source: (p) => ({ p, label: "S" }) },
  },

  comp: {
    name: "Linh kiện điện",
    points: ["p"],
    draw: drawComp,
    // The reach grows with the symbol: half its length plus 8 units around the middle, whatever
    // the angle.
    hit: (component, at) => distance(at, component.p) < halfLength(component) + 8,
    fields: [
      note<Component>(({ onWire }) =>
        onWire === false
          ? "Kéo linh kiện thả lên dây để gắn vào mạch"
          : "Linh kiện đang gắn trên dây. Kéo dọc dây để dời chỗ",
      ),
      {
        form: "button",
        label: "⟳ Xoay 90°",
        // A missing angle counts as 0, and 270 + 90 wraps round to 0. The panel takes the snapshot
        // for undo before it calls this.
        press: (component) => void (component.ang = ((component.ang ?? 0) + 90) % 360),
      },
      choice(
        "kind",
        "Loại linh kiện",
        Array.from(COMP_KINDS, ([kind, { name }]) => [kind, name] as const),
      ),
      text("label", "Tên / giá trị (R₁ = 4Ω, Đ, K...)"),
    ],
    create: Object.fromEntries(Array.from(COMP_KINDS.keys(), (kind) => [`c:${kind}`, newComponent(kind)])),
    hint: "Kéo ký hiệu thả lên dây: tự gắn vào mạch và xoay theo dây. Bấm vào ký hiệu để đổi loại, ghi tên (R₁ = 4Ω)",
    place: snapComp,
  },

  charge: {
    name: "Điện tích",
    points: ["p"],
    draw(surface, { p, q, label: name }) {
      // Only the number -1 is drawn as negative; any other q, or none, comes out red with a plus.
      const [ink, fill, sign] = q === -1 ? ["#1d4ed8", "#dbeafe", "−"] : ["#dc2626", "#fde2e2", "+"];
      surface.strokeStyle = ink;
      surface.lineWidth = 2;
      circle(surface, p, 15, fill);
      label(surface, sign, p.x, p.y + 1, { size: 22, italic: false, color: ink });
      nameBeside(surface, name, p, { x: 0, y: 1 }, 21);
    },
    hit: nearPoint(16),
    fields: [
      choice("q", "Dấu điện tích", [
        [1, "Dương (+)"],
        [-1, "Âm (−)"],
      ]),
      text("label", "Tên (q₁, q₂...)"),
    ],
    create: { charge: (p) => ({ p, q: 1, label: "q" }) },
  },
} satisfies LabKinds;
