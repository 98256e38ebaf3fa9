/**
 * Boxes, tents, roofs and lanterns with what is fixed to them. Once the solid is named, each sentence is read from left to right as in a
 * scene on the ground, which is the face that the solid lies on.
 */
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { all, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import {
  ANGLE,
  COUNT,
  EQUALS,
  edgesOf,
  FACE,
  GROUND,
  hoistPlaces,
  KIND,
  LABEL,
  LABELS,
  levelled,
  PAIR,
  PAIRS,
  pairsOf,
  RULES,
  type Rules,
  rule,
  Scene,
  SIZE,
  TRAITS,
} from "./on-ground";
import { NAMED_APART, NAMED_BEFORE } from "./solid-names";

const BODY =
  "(?:chóp(?: cụt)?|lăng trụ|hộp|lập phương|tứ diện)(?: (?:chữ nhật|đứng|đều|(?:tam|tứ|ngũ|lục) giác))*";
/**
 * Either up to six labels, a dot and three to six more, as in S.ABCD or ABC.DEF, or exactly four
 * labels with no dot, as in ABCD.
 */
const BODY_NAME = `(?:(?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}|(?:${POINT()}){4})${NAME_END}`;
/**
 * The kind has to stand right before the name. In "hai hình chóp S.ABCD và T.ABCD" the second name
 * has none of its own, which is why tellAroundSolid repeats the kind before it looks for solids.
 */
const SOLID = phrase`(?:(?:hình|khối) )?${named("kind", BODY)} ${named("name", BODY_NAME)}`;
/** A cover that is open, or what is left of a solid, looks different. */
const CHANGES = phrase`
  (?<!\p{L})(?:
      quay
      |xoay
      |lật
      |gập
      |gấp(?! khúc)
      |mở
      |khoét
      |rỗng
      |bẻ
      |đục
      |ghép
      |xếp
      |chồng
      |xiên
      |lệch
      |đáy (?:lớn|nhỏ)(?= ${PAIR})
    )(?!\p{L})
`;

interface Solid {
  readonly kind: string;
  readonly name: string;
  readonly base: readonly string[];
  readonly top: readonly string[];
}

/**
 * Keeps the order of the text, which matters because layOut, retellAll and some rules measure from
 * the first solid of the list.
 */
function solidsIn(text: string): readonly Solid[] {
  const solids = all(SOLID, text).map(({ kind, name }): Solid => {
    // Without a dot the first letter is the apex and the rest is the base: ABCD gives A and BCD.
    const [one = "", other = ""] = name.includes(".") ? name.split(".") : [name.slice(0, 1), name.slice(1)];
    // Fewer than three labels before the dot cannot be a face, so they are the apex: S.ABCD has
    // base A, B, C, D and top S, while ABC.DEF has base A, B, C and top D, E, F.
    const isPointed = splitPointLabels(one).length < 3;
    const [base, top] = (isPointed ? [other, one] : [one, other]).map(splitPointLabels);
    // A "tứ diện" loses its dot so that A.BCD and ABCD get one name and the filter below keeps
    // just the first of them.
    return { kind, name: kind.startsWith("tứ") ? name.replace(".", "") : name, base: base!, top: top! };
  });
  return solids.filter(({ name }, i) => solids.findIndex((solid) => solid.name === name) === i);
}
/**
 * True for an empty list of names, so a caller that needs at least one label must test for that
 * itself.
 */
const isIn = (names: readonly string[], all: readonly string[]): boolean =>
  names.every((name) => all.includes(name));
/** "tâm của mặt ABFE" */
const figureOf = ({ kind }: Solid, face: readonly string[]): string =>
  face.length === 3
    ? "tam giác"
    : face.length === 6
      ? "lục giác"
      : /phương/u.test(kind)
        ? "hình vuông"
        : /hộp|đứng|trụ/u.test(kind)
          ? "hình chữ nhật"
          : "hình vuông";

/**
 * A Scene that also knows the solids of its text. The rules set the solid and the floor and
 * collect heights, layOut writes the sentences for solids, poles and ground points, and retellAll
 * refuses the result if something told was lost.
 */
class Surroundings extends Scene {
  /**
   * The solid last spoken of, undefined until the rule for solids has matched. Rules that read it
   * earlier fall back on empty corner lists or answer false.
   */
  solid: Solid | undefined;
  /**
   * Holds two sorts of strings: bare pairs such as SH from the rule for heights, and whole
   * sentences that retellAll adds. A space in the string tells them apart.
   */
  readonly heights: string[] = [];
  floor = "";

  /**
   * Each read parses the text again and gives new objects. Solids can be compared by identity only
   * within one list that was read once, as the rule for solids does with indexOf.
   */
  get solids(): readonly Solid[] {
    return solidsIn(this.text);
  }
  /**
   * SOLID_RULES is a const declared further down, so it is read here at the time of use and not
   * while the class is being defined.
   */
  override get rules(): Rules {
    return SOLID_RULES;
  }
  override raise(top: string, foot: string): void {
    const corners = this.solids.flatMap(({ base, top: tops }) => [...base, ...tops]);
    // A segment between two corners, such as AA' in ABCD.A'B'C'D', belongs to the solid already
    // and must not become a pole. SH with H inside the base still does.
    if (!isIn([top, foot], corners)) super.raise(top, foot);
  }
  get speaksOfSolid(): boolean {
    // Compares the arrays by identity: the subject is the solid itself only while it is the very
    // list that speakOfSolid passed on. The same letters in another array count as a face.
    return this.solid !== undefined && this.subject.names === this.solid.base;
  }
  speakOfSolid(solid: Solid): true {
    this.solid = solid;
    return this.speakOf("points", solid.base);
  }
  isCorner(names: readonly string[]): boolean {
    return isIn(
      names,
      this.solids.flatMap(({ base, top }) => [...base, ...top]),
    );
  }
  /**
   * Words for an upper face give the top, but only if it has three corners or more; the single
   * apex of S.ABCD gives an empty list. Other words give the base, and so does an empty string.
   */
  face(words: string): readonly string[] {
    const { base = [], top = [] } = this.solid ?? {};
    return !/trên|nắp|miệng|trần/u.test(words) ? base : top.length > 2 ? top : [];
  }
  /** One by one, or all of them on the one line */
  zip(
    names: readonly string[],
    lines: readonly string[],
    tell: (name: string, line: string) => string,
  ): boolean {
    // A single line may serve several names, otherwise the counts must agree: M, N on AB, CD pair
    // up, M, N on AB share AB, and three names on two lines are refused.
    if (names.length === 0 || (lines.length !== names.length && lines.length !== 1)) return false;
    for (const name of names) this.placed.add(name);
    this.tell(...names.map((name, i) => tell(name, lines[i] ?? lines[0]!)));
    return this.speakOf("points", names);
  }

  /** What stands on a face goes on away from the solid, or into it from its base. */
  override layOut(): readonly string[] {
    // The first solid is the one that poles are measured from. The assertion below leans on
    // tellAroundSolid, which gives up on a text that names no solid.
    const [solid] = this.solids;
    const { base, top } = solid!;
    // Three poles or more together with the word "đỡ" are supports, so their tips lie on the far
    // side of the base from the solid. Otherwise a pole on the base goes into the solid.
    const way = this.poles.size > 2 && /(?<!\p{L})đỡ(?!\p{L})/u.test(this.text) ? "khác" : "cùng";
    const { onGround } = this;
    const placeOf = (name: string) => this.facts.find((fact) => fact.startsWith(`${name} là `));
    const stands = [...this.poles].flatMap(([one, other]) => {
      // The foot is the end whose place has been told. If that is the first label and the other
      // has no place, the two change roles.
      const isTurned = placeOf(one) && !placeOf(other);
      const [tip, foot] = isTurned ? [other, one] : [one, other];
      const told = placeOf(foot);
      // The first label of the fact is the foot itself, so it is cut off: "O là tâm của hình vuông
      // ABCD" leaves A, B, C, D. A foot with no fact is taken as a corner, or else as a point of
      // the base.
      const on = told ? splitPointLabels(told).slice(1) : this.isCorner([foot]) ? [foot] : base;
      const isOnTop = top.length > 2 && isIn(on, top);
      // A foot on neither the top nor the base cannot be laid out here; a non-empty "left" makes
      // retellAll return undefined.
      if (!isOnTop && !isIn(on, base)) this.left += foot;
      const face = `mặt phẳng (${(isOnTop ? top : base).join("")})`;
      const side = isOnTop ? `${tip}, ${base[0]} nằm khác phía` : `${tip}, ${top[0]} nằm ${way} phía`;
      // A told foot needs no "tại", and a tip that is a top corner needs no side, since the solid
      // fixes it. In S.ABCD with O the centre of the base, SO gives just "SO vuông góc với mặt
      // phẳng (ABCD)".
      return [
        `${tip}${foot} vuông góc với ${face}${told ? "" : ` tại ${foot}`}`,
        ...(top.includes(tip) ? [] : [`${side} đối với ${face}`]),
      ];
    });
    return [
      ...this.solids.map(({ kind, name }) => `${kind.startsWith("tứ") ? "" : "hình "}${kind} ${name}`),
      ...stands,
      ...(onGround.length > 0 ? [`${onGround.join(", ")} thuộc ${GROUND}`] : []),
    ];
  }

  retellAll(places: readonly string[]): string | undefined {
    const told = this.retellWith(places);
    // The callback adds to the array that it filters. That works because filter visits only the
    // elements that were there at the start, so the new sentences are not tested as heights.
    const missing = this.heights.filter((line) => {
      const [tip = "", foot = ""] = splitPointLabels(line);
      const on = this.facts
        .map((fact) => fact.split(" thuộc đoạn thẳng "))
        .find(([name]) => name === foot)?.[1];
      // A foot on a segment makes the height perpendicular to that segment: for SH with the fact
      // "H thuộc đoạn thẳng BC" this adds "SH vuông góc với BC."
      if (on) this.heights.push(`${tip}${foot} vuông góc với ${on}.`);
      return !on && !told?.includes(`${line} vuông góc`);
    });
    // A question may name a point of its own.
    const named = this.text.match(/(?<![\p{L}\d])(?:[A-Z]['\d]?)+(?![\p{L}\d'])/gu) ?? [];
    // Each label in the text, those of the question included, must turn up in the retelling.
    // Otherwise the question would ask about a point that was never introduced.
    const isLost = named.some((names) => splitPointLabels(names).some((name) => !told?.includes(name)));
    // A partial retelling would change the problem, so one lost label, unplaced foot or
    // unexplained height is enough to give up.
    if (!told || isLost || this.left || missing.length > 0) return undefined;
    const floor = this.floor || this.solids[0]!.base.join("");
    // Drops the bare pairs and keeps the sentences added above.
    const heights = this.heights.filter((fact) => fact.includes(" "));
    return [told, ...heights].join(" ").replaceAll(GROUND, `mặt phẳng (${floor})`);
  }
}

/**
 * Types the scene as Surroundings for the callback. The cast holds because SOLID_RULES is handed
 * out by Surroundings alone, while the plain RULES at the end of the list need no cast.
 */
function solidRule<Names extends string>(
  pattern: Parameters<typeof rule<Names>>[0],
  tell: (scene: Surroundings, found: Parameters<Parameters<typeof rule<Names>>[1]>[1]) => boolean,
) {
  return rule(pattern, (scene, found) => tell(scene as Surroundings, found));
}

const PARTS = `(?:(?:${COUNT}|cạnh|đoạn|thẳng|thanh|mép|đường|chéo|bên|đáy|gờ|của|nối) )*`;
const ALSO = "(?:(?:có|với|và|là|mà|tất cả|mọi|mỗi|các|độ|dài|cùng|đều|hai|ba|bốn|sáu|tám|chín) )*";
const FACE_WORDS =
  "(?:(?:mặt|phẳng|đáy|nền|tường|bức|nắp|trần|miệng|mái|tấm|cửa|sàn|thành|vách|dưới|trên|trước|sau|bên) )*";

const SOLID_RULES: Rules = [
  solidRule(
    phrase`
      (?:(?:có|là|dạng|một|thành|của|hai|gồm|và) )*(?:(?:hình|khối) )?${named("kind", BODY)}
        (?: ${named("name", BODY_NAME)}| (?:này|đó|ấy)|(?! ${BODY_NAME}))
    `,
    (scene, { kind, name }) => {
      const { solids } = scene;
      // A name is matched without its dot. With no name, a lone solid is meant, or among several
      // the first whose kind begins with the words said.
      const own = name
        ? solids.find((solid) => solid.name.replace(".", "") === name.replace(".", ""))
        : solids.length === 1
          ? solids[0]
          : solids.find((solid) => solid.kind.startsWith(kind));
      if (!own) return false;
      const at = solids.indexOf(own);
      // Pairs each face of the earlier solids with the one opposite, in both directions, so that a
      // match also yields a corner on the far side.
      const faces = solids.slice(0, at).flatMap(({ base, top }) => [
        [base, top],
        [top, base],
      ]);
      const [shared, far] = faces.find(([face]) => face!.length > 2 && isIn(own.base, face!)) ?? [];
      const names = [...own.base, ...own.top];
      // A later solid needs a tie to what came before: a base on an earlier face, or corners that
      // have all been placed already.
      if (at > 0 && !shared && !isIn(names, [...scene.placed])) return false;
      for (const corner of names) scene.placed.add(corner);
      // Two solids on one face lie on either side of it. For ABCD.EFGH with the roof S.EFGH the
      // shared face is EFGH, and the fact reads "S, A nằm khác phía đối với mặt phẳng (EFGH)".
      if (shared)
        scene.tell(`${own.top[0]}, ${far![0]} nằm khác phía đối với mặt phẳng (${own.base.join("")})`);
      return scene.speakOfSolid(own);
    },
  ),
  solidRule(
    phrase`${ALSO}cạnh(?: ${named("which", "đáy|bên")})?(?: (?:của|nó|đều|cùng))*${EQUALS} ${named("size", SIZE)}`,
    (scene, { which, size }) => {
      const { kind = "", base = [], top = [] } = scene.solid ?? {};
      const isRegular = /đều|phương/u.test(kind) || /vuông|đều/u.test(scene.shape);
      // A bare "cạnh" says one length for all edges, which fits a cube or a regular tetrahedron.
      // Other regular solids must say "đáy" or "bên".
      if (!isRegular || (!which && !/phương|diện đều/u.test(kind))) return false;
      // One edge stands for all of its sort. In a regular S.ABCD a base edge of 4 cm gives AB = 4
      // cm and a side edge of 6 cm gives AS = 6 cm.
      return scene.tell(`${base[0]}${which === "bên" ? top[0] : base[1]} = ${size}`);
    },
  ),
  solidRule(
    phrase`${ALSO}(?:(?:chiều|độ) )?(?:cao|sâu|dày)${EQUALS} ${named("size", SIZE)}`,
    (scene, { size }) => {
      const { kind = "", base = [], top = [] } = scene.solid ?? {};
      // After "AB = 3 m, BC = 2 m" the subject is a list of edges, yet "cao 4 m" still means the
      // solid, provided that there is just one.
      const isSized =
        scene.subject.kind === "lines" && scene.isCorner(scene.subject.names.flatMap(splitPointLabels));
      if (
        !(scene.speaksOfSolid || (isSized && scene.solids.length === 1)) ||
        (top.length > 2 && !/hộp|phương|đứng|đều/u.test(kind))
      )
        return false;
      // With a full top face the height is told as a side edge, such as AE in ABCD.EFGH. An apex,
      // or the smaller top of a "chóp cụt", gets a distance to the base plane instead.
      return top.length > 2 && !kind.includes("cụt")
        ? scene.tell(`${base[0]}${top[0]} = ${size}`)
        : scene.tell(`${top[0]} cách mặt phẳng (${base.join("")}) ${size}`);
    },
  ),
  solidRule(
    phrase`(?:chiều|đường) cao(?: (?!là|bằng)\p{Ll}+){0,4} (?:là )?(?=${named("line", PAIR)})`,
    (scene, { line }) => {
      const ends = splitPointLabels(line);
      // Neither an edge nor a known pole, so the claim is kept for retellAll to confirm. The
      // pattern only looks ahead at the pair, which stays in the text.
      if (!scene.isCorner(ends) && !scene.isPole(line)) scene.heights.push(line);
      return true;
    },
  ),
  solidRule(
    phrase`(?:(?:chiều|độ|bề) (?:dài|rộng|sâu|dày)|cạnh(?: (?:đáy|bên))?)(?: (?!là|bằng)\p{Ll}+){0,4} (?:là )?(?=${PAIR})`,
    () => true,
  ),
  /** "một miếng đề can hình tam giác nối ba đỉnh A, B', D'" */
  solidRule(
    phrase`(?:hình )?(?:tam|tứ) giác (?:nối|qua|có) (?:(?:ba|bốn|các|đỉnh|điểm|là) )*${named("names", LABELS)}`,
    (scene, { names }) => scene.tell(`Vẽ ${edgesOf(names).join(", ")}`),
  ),
  /** "hai cửa lều là hai tam giác ABC và A'B'C' cân tại A và A'" */
  solidRule(
    phrase`
      (?:là )?hai (?:(?:mặt|đáy) )*${named("kind", KIND)}${named("traits", TRAITS)}(?: bằng nhau)? ${named("face", FACE)} và ${named("other", FACE)}
        (?: bằng nhau)?
        (?: ${named("more", "vuông cân|vuông|cân|đều")}(?: (?:lần lượt )?tại ${named("corner", LABEL)} và ${LABEL})?)?
    `,
    (scene, { kind, traits, face, more, corner }) =>
      scene.isCorner(splitPointLabels(face)) &&
      scene.tell(`${kind} ${face}${traits}${more && ` ${more}`}${corner && ` tại ${corner}`}`),
  ),
  solidRule(
    phrase`
      (?:(?:đặt|úp|để) )*${FACE_WORDS}${named("face", FACE)} (?:là )?
        (?:(?:được|nằm|đặt|trải|áp|úp|để|ở|sát|tiếp xúc|chạm|phẳng|kê|đáy|nền|mặt) )*(?:trên|xuống|sát|lên|với) mặt đất
    `,
    (scene, { face }) => {
      scene.floor = face;
      return scene.isCorner(splitPointLabels(face)) && scene.speakOf("points", splitPointLabels(face));
    },
  ),
  solidRule(
    phrase`(?:(?:được|nằm|đặt|đứng|để|kê|xây|dựng) )*(?:trên|xuống|lên) mặt đất`,
    (scene) => scene.speaksOfSolid || scene.subject.names.length === 0,
  ),
  solidRule(
    phrase`
      (?:(?:lần lượt|nằm|ở|tương ứng|là|các|điểm) )*(?:(?:trên|thuộc)|${named("mid", "trung điểm")})(?: của)? ${PARTS}
        ${named("lines", PAIRS)}
        (?: (?:(?:ta|người ta|bạn ấy) )?(?:lấy|chọn|đánh dấu|có|gắn|đặt|khoan|treo|lắp)(?: (?!${KIND})\p{Ll}+){0,4} ${named("names", LABELS)})?
    `,
    (scene, { mid, lines, names }) =>
      (names !== "" || scene.subject.kind === "points") &&
      scene.zip(names ? splitPointLabels(names) : scene.subject.names, pairsOf(lines), (name, line) =>
        mid ? `${name} là trung điểm của ${line}` : `${name} thuộc đoạn thẳng ${line}`,
      ),
  ),
  solidRule(
    phrase`
      (?:cắt|gặp|chạm) ${PARTS}${named("lines", PAIRS)} (?:lần lượt )?(?:tại|ở) (?:(?:các )?điểm )?
        ${named("names", LABELS)}
    `,
    (scene, { lines, names }) =>
      scene.zip(splitPointLabels(names), pairsOf(lines), (name, line) => `${name} thuộc đoạn thẳng ${line}`),
  ),
  solidRule(
    phrase`
      (?:(?:là|nằm|ở|tại|đúng|ngay|chính|với|vào|điểm|có|qua) )*(?:trọng )?tâm(?: ${named("name", LABEL)})?(?: của)? (?:(?:một|cả) )?
        ${named("words", FACE_WORDS)}(?:${KIND}(?: đều)? )?${named("face", `(?:${FACE})?`)}
        (?:~là (?:điểm )?${named("name", LABEL)})?
    `,
    (scene, { name, words, face }) => {
      // Letters win over words: "đáy ABCD" uses ABCD, and "đáy" alone is looked up on the current
      // solid.
      const corners = face ? splitPointLabels(face) : words ? scene.face(words) : [];
      const [own = "", more] = name ? [name] : scene.subject.names;
      // A centre belongs to one point, so a subject of two points is refused when the phrase
      // itself names none.
      if (!scene.solid || corners.length === 0 || !own || more || !scene.isCorner(corners)) return false;
      scene.placed.add(own);
      scene.tell(`${own} là tâm của ${figureOf(scene.solid, corners)} ${corners.join("")}`);
      return scene.speakOf("points", [own]);
    },
  ),
  /** "Mặt nước là hình chữ nhật MNPQ", "tấm ván MNP song song với đáy" */
  solidRule(
    phrase`
      (?:
          mặt (?:thoáng|phẳng ngang|ngang)(?: (?!là)\p{Ll}+){0,3}(?: là)?(?: ${KIND})? ${named("face", FACE)}
          |${named("face", FACE)} (?:nằm )?(?:song song với (?:mặt )?(?:đáy|đất)|nằm ngang)
        )
    `,
    (scene, { face }) => {
      scene.tell(`mặt phẳng (${face}) song song với ${GROUND}`, `Vẽ ${edgesOf(face).join(", ")}`);
      return !scene.isCorner(splitPointLabels(face)) && scene.speakOf("points", splitPointLabels(face));
    },
  ),
  solidRule(
    phrase`
      (?:${named("lines", PAIRS)} )?(?:(?:cùng|đều) )*${named("how", "vuông góc|song song")} với ${FACE_WORDS}(?:\()?
        ${named("face", FACE)}(?:\))?
    `,
    (scene, { lines, how, face }) => {
      // Lines named in the phrase come first, then those being spoken of. With neither, the rule
      // fails instead of telling nothing.
      const own = lines ? pairsOf(lines) : scene.subject.kind === "lines" ? scene.subject.names : [];
      return own.length > 0 && scene.tell(...own.map((line) => `${line} ${how} với mặt phẳng (${face})`));
    },
  ),
  solidRule(phrase`${FACE_WORDS}(?:\()?${named("face", FACE)}(?:\))?(?!~=)`, (scene, { face }) => {
    const corners = splitPointLabels(face);
    return scene.isCorner(corners) && scene.speakOf("points", corners);
  }),
  /** "SO nối đỉnh mái với O" */
  solidRule(
    phrase`
      ${named("line", PAIR)},? (?:được |là )*nối [^.;,A-Z\d]{0,25}(?:${named("one", LABEL)} )?(?:với|và|đến) (?:(?!dài)\p{Ll}+ ){0,3}
        ${named("other", LABEL)}
    `,
    (scene, { line, one, other }) =>
      line.includes(one) &&
      line.includes(other) &&
      scene.tell(`Vẽ ${line}`) &&
      scene.speakOf("lines", [line]),
  ),
  solidRule(
    phrase`(?:theo )?đường gấp khúc(?: khép kín)? ${named("path", `(?:${POINT()}){3,7}`)}${NAME_END}`,
    (scene, { path }) => scene.tell(`Vẽ ${edgesOf(path).slice(0, -1).join(", ")}`),
  ),
  solidRule(phrase`(?:(?:nằm|ở|ngay) )*phía trên ${FACE_WORDS}${named("face", FACE)}`, (scene, { face }) => {
    const { base = [], top = [] } = scene.solids[0]!;
    // The point lies beyond the named face, so the reference corner comes from the opposite one:
    // above EFGH in ABCD.EFGH that corner is A.
    const far = base.join("") === face ? top : base;
    const { single } = scene;
    return single !== "" && scene.tell(`${single}, ${far[0]} nằm khác phía đối với mặt phẳng (${face})`);
  }),
  solidRule(
    phrase`(?:(?:cùng|đều|và) )*tạo với ${FACE_WORDS}(?:\()?${named("face", FACE)}(?:\))? (?:một )?góc ${named("size", ANGLE)}`,
    (scene, { face, size }) =>
      scene.subject.kind === "lines" &&
      scene.tell(...scene.subject.names.map((line) => `${line} tạo với mặt phẳng (${face}) góc ${size}`)),
  ),
  /** "thắt một sợi chỉ đúng giữa que, tại điểm I" */
  solidRule(
    phrase`(?:(?:đúng|ngay|chính|ở) )*giữa(?: (?!mặt)\p{Ll}+){1,3},?~(?:tại |ở |là )+(?:điểm )?${named("name", LABEL)}`,
    (scene, { name }) => {
      // An unnamed stick is the segment drawn last. The rule after this one pushes its pair for
      // that reason.
      const line = scene.drawn.at(-1);
      return line !== undefined && scene.zip([name], [line], () => `${name} là trung điểm của ${line}`);
    },
  ),
  solidRule(phrase`giữa ${named("one", LABEL)} và ${named("other", LABEL)}`, (scene, { one, other }) => {
    scene.drawn.push(one + other);
    return scene.tell(`Vẽ ${one}${other}`) && scene.speakOf("lines", [one + other]);
  }),
  solidRule(
    phrase`
      (?:cắt|cưa|xẻ)[^.;,A-Z\d]{0,25} (?:mặt phẳng|dọc|theo)(?: (?:mặt phẳng|đi|qua|ba|bốn|điểm|các|đỉnh))* (?:\()?
        (?:${named("face", FACE)}|${named("names", LABELS)})(?:\))?
    `,
    (scene, { face, names }) => {
      const corners = splitPointLabels(face || names);
      return (
        corners.length > 2 &&
        scene.tell(`Vẽ ${edgesOf(face || names).join(", ")}`) &&
        scene.speakOf("points", corners)
      );
    },
  ),
  solidRule(
    phrase`
      (?:cắt|cưa|xẻ|gọt|vát)(?: (?:bỏ|đi|rời|ra|mất))* (?:một )?góc (?:(?:ở|tại|đỉnh) )*${LABEL}
      |góc (?:tường|phòng|nhà|lớp|sân|vườn)(?! (?:\p{Ll}+ )?${LABEL})
      |(?:ở )?(?:chính )?giữa(?=~[,.;]| (?:cao|dài) )
    `,
    () => true,
  ),
  /** What is said of two solids on one face is known. */
  solidRule(
    phrase`
      (?:(?:nằm|ở|đặt|úp|gắn|xây|được|ngay|khít|về) )*(?:
          (?:hai|khác) phía(?: khác nhau)? (?:của|đối với|so với) (?:mặt )?đáy
          |(?:phía )?trên (?:phần )?(?:thân|nóc|mặt|khối|hộp)(?: \p{Ll}+){0,3}(?=~[.,;])
        )
    `,
    (scene) => scene.solids.length > 1,
  ),
  solidRule(
    phrase`(?:(?:làm|là|các|bốn|ba|sáu) )*cạnh bên(?: (?!dài|bằng|đều|cùng)\p{Ll}+){0,3}(?: (?:dài|đều|cùng|có|độ))* bằng nhau`,
    (scene) => {
      const { base = [], top = [] } = scene.solid ?? scene.solids[0]!;
      // Equal side edges say something new only for an apex: S.ABC gives SA = SB = SC. With a full
      // top face the words are accepted and no fact is added.
      return top.length > 1 || scene.tell(base.map((corner) => top[0] + corner).join(" = "));
    },
  ),
  ...RULES,
];

/** A solid of a story with all that is told of it */
export function tellAroundSolid(typed: string): string | undefined {
  // "mặt nước" becomes "mặt thoáng", the wording that the rule for a level surface knows. The
  // rewrite then gives each of two solids its own kind, as SOLID requires.
  const text = rewrite(
    NAMED_APART.apply(NAMED_BEFORE.apply(typed.replace(/mặt nước/giu, "mặt thoáng"))),
    phrase`hai ${named("kind", `(?:hình|khối) ${BODY}`)} ${named("one", BODY_NAME)} và ${named("other", BODY_NAME)}`,
    ({ kind, one, other }) => `${kind} ${one} và ${kind} ${other}`,
  );
  // The refusals below look at the story without its question, so a word such as "mặt cầu" in
  // "Tính ..." does not stop it. The scene itself is built from the full text.
  const told = text.replace(/(?:^|[.,;]\s)\s*(?:Tính|Hỏi|Chứng minh)[\s\S]*$/u, "");
  if (
    solidsIn(told).length === 0 ||
    CHANGES.test(told) ||
    /Oxy|nón|(?:hình|khối) trụ|(?:hình|khối|mặt) cầu|(?:hình|đường|vòng) tròn/u.test(told)
  )
    return undefined;
  const { plain, places } = hoistPlaces(levelled(text));
  const scene = new Surroundings(rewrite(plain, phrase`(?<=mặt đất) nằm ngang${WORD_END}`, () => ""));
  return scene.retellAll(places);
}
