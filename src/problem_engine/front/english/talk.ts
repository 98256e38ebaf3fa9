/**
 * What a statement has told so far: the Vietnamese sentences, and what "it", "this plane" and "the base" speak of. Each
 * kind of thing has a file of its own, on top of `telling.ts`: figures, then circles, then round solids.
 */
import { isMentioned } from "../../text/labels";
import { all, named, phrase } from "../../text/phrase";
import { RoundTalk } from "./round-talk";

export const PARALLEL_TO_BASE = "mặt phẳng song song với đáy";

const NAMED_PLANE = phrase`${named("plane", "\\((?:[A-Z]['′]?\\d?){3,4}\\)")}`;

export class Talk extends RoundTalk {
  /** The plane that was spoken of last. */
  plane?: string;
  /** The face that is called horizontal. */
  level?: string;
  /** The lines of the last fact: "they". */
  subjects?: readonly string[];
  /** The points of the last meeting. */
  lastNames: readonly string[] = [];
  /** The pyramid that stands on another solid. */
  roof?: { readonly apex: string; readonly base: string };
  /** The point from which tangents were drawn. */
  outside?: string;
  /** The sides of angles. */
  readonly rays: string[] = [];

  /** "Prove that AC' is perpendicular to (A'BD). Let H be the point at which AC' meets this plane" */
  get latestPlane(): string | undefined {
    return all(NAMED_PLANE, this.say().join(". ")).at(-1)?.plane;
  }

  get isAboutSolid(): boolean {
    return Boolean(this.solid ?? this.round);
  }

  /** Of a pyramid or a cone. */
  get top(): string | undefined {
    const cone = /(?<!\p{L})đỉnh ([A-Z]\S?)(?!\p{L})/u.exec(this.say().join(". "))?.[1];
    return this.round === "hình nón" ? cone : this.apex;
  }

  /** That of the last solid. */
  get base(): string | undefined {
    const { solid, apex, roof } = this;
    if (roof) return roof.base;
    // Each face of a tetrahedron can be its base.
    if (solid?.noun.startsWith("tứ diện")) return `(${solid.name.replace(`${apex}`, "")})`;
    return this.isAboutSolid ? "đáy" : undefined;
  }

  /** "O is the centre of the floor": what stands above the ground is as far from it. */
  get laterFoot(): string | undefined {
    return /([A-Z]) is the center of (?:the|its) (?:floor|bottom|ground|base)/.exec(this.statement)?.[1];
  }

  /** Without a point on it "the plane parallel to the base" would be another one each time. */
  sameLine(line: string): string {
    const on =
      line === PARALLEL_TO_BASE &&
      /song song với đáy cắt \S+ tại ([A-Z]['′]?)(?!\p{L})/u.exec(this.say().join(". "))?.[1];
    if (on) return `mặt phẳng qua ${on} và song song với đáy`;
    // "A plane through S meets the base circle at A and B. The distance from O to this plane …"
    const through = /^mặt phẳng qua ([A-Z]['′]?)$/u.exec(line)?.[1];
    const ends =
      through &&
      new RegExp(`[Mm]ặt phẳng qua ${through} cắt đường tròn đáy tại ([A-Z]['′]?) và ([A-Z]['′]?)`, "u").exec(
        this.say().join(". "),
      );
    return ends ? `(${through}${ends[1]}${ends[2]})` : line;
  }

  /** More of the last sentence: "… cắt AB tại D" + " và cắt AC tại E" */
  add(more: string): string {
    const last = this.told.at(-1);
    const [subject] = this.subjects ?? [];
    // "PO meets (O) at C, with C between P and O, and meets AB at H"
    if (last && subject && !last.text.includes("cắt"))
      this.tell(this.sameLine(subject) + more.replace(/^ và/, ""));
    else if (last) last.text += more;
    return "";
  }

  /** "A sphere touches a plane at T. P is a point of the plane" */
  tellPlane(
    name = this.statement.includes("(P)") || !isMentioned(this.statement, "P") ? "(P)" : "(α)",
  ): string {
    this.line = `mặt phẳng ${name}`;
    this.plane = this.line;
    return this.line;
  }
}
