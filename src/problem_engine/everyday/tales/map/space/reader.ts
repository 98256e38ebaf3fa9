/** Stories of what stands on the ground to all sides, or hangs above it: read like any map, and told as readers of solids say it. */
import type { Word } from "../../words";
import { isPoint, type Mention } from "../beings";
import { sayPlainly } from "../plain";
import { asSentence, MapReader } from "../reader";
import { Desk } from "../topic";
import { Faces } from "./faces";
import { Ropes } from "./ropes";
import { hangsFromCeiling, plainInSpace, sayInSpace } from "./say";

export function tellMapInSpace(story: string): string | undefined {
  const desk = new Desk(sayPlainly(plainInSpace(story)), true);
  if (hangsFromCeiling(story)) desk.atlas.ground!.isCeiling = true;
  const facts = new SpaceReader(desk).tell()?.map(sayInSpace).filter(Boolean);
  return facts && withoutBareGround(facts).map(asSentence).join(" ");
}

/** A ground on which only one point lies tells nothing of the figure. */
function withoutBareGround(facts: readonly string[]): readonly string[] {
  const [one, more] = facts.filter((fact) => fact.includes("(α)"));
  return one && !more && LIES_THERE.test(one) ? facts.filter((fact) => fact !== one) : facts;
}
const LIES_THERE = /^[A-Z]['′]?\d? thuộc mặt phẳng \(α\)\.?$/u;

const LINE = /(?<![\p{L}\d])(?:[A-Z]['′]?){2}(?!['′\p{L}])/gu;

const DIAGONAL = /(?<=đường chéo )(?:[A-Z]['′]?){2}(?!['′\p{L}])/gu;

class SpaceReader extends MapReader {
  private readonly faces: Faces;
  private readonly ropes: Ropes;

  constructor(desk: Desk) {
    super(desk);
    this.faces = new Faces(desk);
    this.ropes = new Ropes(desk);
    const { faces, ropes } = this;
    /** Whether a word told something of flat things or ropes; if not, it does what it does on all maps. */
    const own: Partial<Record<Word["sign"], (word: Word) => boolean>> = {
      flat: () => faces.layFlat(),
      parallel: () => faces.layParallel(),
      turn: (word) => faces.tilt(word),
      evenly: () => faces.spread(),
      // "Khi cổng quay góc 75°": it goes nowhere.
      veer: () => faces.areHinged,
      touch: () => ropes.touch(),
      square: () => faces.square(),
    };
    for (const [sign, tell] of Object.entries(own) as [Word["sign"], (word: Word) => boolean][]) {
      const usual = this.acts[sign];
      this.acts[sign] = (word) => {
        if (!tell(word)) usual?.(word);
      };
    }
  }

  /** "Chứng minh rằng AB vuông góc với CD": both are drawn. */
  protected override passOver(sentence: string): void {
    super.passOver(sentence);
    for (const line of sentence.match(LINE) ?? []) this.atlas.tells(() => `Nối ${line}`);
  }

  protected override read(sentence: string): void {
    // "đi theo đường chéo AC"
    for (const line of sentence.match(DIAGONAL) ?? []) this.atlas.tells(() => `Nối ${line}`);
    this.ropes.begin();
    super.read(this.faces.call(sentence));
  }

  protected override step(word: Word): void {
    const found = this.ropes.read(word) ?? this.faces.read(word);
    if (found) this.hear(found);
    else if (found === undefined) super.step(word);
  }

  protected override finish(): void {
    this.faces.settle();
    this.ropes.holdFaces(this.faces.sheets);
    this.ropes.holdStand();
  }

  protected override hear(mention: Mention): void {
    if (mention.who.length === 0) {
      this.focus.at = Math.max(this.focus.at, mention.to);
      return;
    }
    this.faces.remember(mention.who.filter(isPoint));
    if (this.faces.put(mention) || this.ropes.hear(mention)) return;
    super.hear(mention);
  }
}
