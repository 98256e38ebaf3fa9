/** Circles with their radii, chords, arcs and tangents, told in other words than the readers know. */

import { named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";

/**
 * A figure together with its corners, such as "tam giác đều AEF". It is built with `say` and then
 * reduced to its source, so that it can be placed inside another pattern; the flags do not travel
 * with it and come from the pattern around it. The rule for two figures in one circle uses it
 * three times: behind "và", ahead of it, and as the group `other`. Both neighbours must therefore
 * be complete figures before "cùng nội tiếp (O)" is spread over them. The number of corners is not
 * tied to the kind of figure: three or four labels pass for either.
 */
const SHAPE =
  say`(?:hình (?:vuông|thoi|chữ nhật|thang(?: cân)?|bình hành)|(?:tam|tứ) giác(?: đều| vuông| cân)?) (?:${LABEL}){3,4}${END}`
    .source;

/** "Cung tròn tâm A bán kính AB" */
const ARC_ABOUT =
  `cung(?: tròn)?,? (?:có )?tâm ${named("centre", LABEL)}(?:,| và)? (?:có )?bán kính (?:${LABEL}${LABEL}|a)${END}` as const;

/** The corners of a square between which an arc about another one runs */
function endsAbout(centre: string, corners: string): readonly string[] {
  // The corners must be listed in the order in which they follow one another round the square,
  // since neighbours are found by position alone. The callers pass a run of four labels, so "ABCD"
  // becomes A, B, C, D. The positions below count corners, not characters.
  const names = namesIn(corners);
  // This is -1 when the arc is drawn about a point that is not a corner, for instance the middle O
  // of the square.
  const at = names.indexOf(centre);
  // An arc about a corner, with the side as radius, runs between the two neighbouring corners.
  // With four names, three back is the same as one forward, and `at` counts negative positions
  // from the end, so no index falls outside the list. For A in ABCD, at(-3) is B and at(-1) is D;
  // for D, at(0) is A and at(2) is C. Stepping forward with at + 1 would give undefined for D. The
  // non-null assertions hold only while there are exactly four names. An empty list tells the
  // caller that there is no such arc.
  return at < 0 ? [] : [names.at(at - 3)!, names.at(at - 1)!];
}

/** These look at words that are dropped otherwise. */
export const ARCS: readonly Repair[] = [
  repair(
    "Cho hình vuông ABCD. Vẽ cung tròn tâm A bán kính AB nằm trong hình vuông → Cho hình vuông ABCD. Vẽ cung BD tâm A",
    say`
      (?<=hình vuông ${run("corners", 4)}[^]{1,200})(?:
          ${ARC_ABOUT},? (?:nằm |ở )?(?:bên |phía )?trong hình vuông${END}(?: (?:đó|này|ấy)${END}| (?:${LABEL}){4}${END})?
          |(?<=trong hình vuông,? vẽ (?:một )?)${ARC_ABOUT}
        )
    `,
    ({ corners, centre, text }) => {
      // The phrase that is replaced gives just the centre; the corners are caught by the
      // lookbehind, which reaches up to 200 characters past the name of the square. ARC_ABOUT
      // stands in both alternatives, one for "trong hình vuông" said after the arc and one for the
      // same words said before "vẽ", so `centre` is filled whichever of them matched.
      const ends = endsAbout(centre, corners);
      // The ends go together without a separator to form the name of the arc: centre A in ABCD
      // gives "cung BD tâm A". They keep the order endsAbout returns, so centre B gives "cung CA
      // tâm B". An arc about O has no ends here and keeps its original words, radius included.
      return ends.length > 0 ? `cung ${ends.join("")} tâm ${centre}` : text;
    },
  ),
  repair(
    "Cho hình vuông ABCD. Vẽ hai cung tròn tâm A và C, bán kính AB → Cho hình vuông ABCD. Vẽ cung BD tâm A. Vẽ cung BD tâm C",
    say`
      (?<=hình vuông ${run("corners", 4)}[^]{1,200})(?<=vẽ )(?:(?:hai|các) )?cung(?: tròn)?,? (?:có )?tâm ${named("one", LABEL)}(?:,| và)(?: tâm)? ${named("other", LABEL)}
        (?:,| và)? (?:có )?(?:cùng )?bán kính (?:${LABEL}${LABEL}|a)${END}(?:,? (?:nằm |ở )?(?:bên |phía )?trong hình vuông${END}(?: (?:đó|này|ấy)${END})?)?
    `,
    ({ corners, one, other, text }) => {
      // flatMap lets a centre contribute one string or nothing: a returned empty array vanishes in
      // the flattening. The length of the result therefore counts the centres that really are
      // corners of the square, which is what the check at the end relies on.
      const arcs = [one, other].flatMap((centre) => {
        // Opposite corners have the same two neighbours but in reverse order: in ABCD, A gives B,
        // D and C gives D, B.
        const ends = endsAbout(centre, corners);
        // Sorting gives an arc's ends one fixed order, so the arcs about A and C are both called
        // BD and not BD and DB. The copy is needed because `sort` works in place and endsAbout
        // returns a readonly list.
        return ends.length > 0 ? `cung ${[...ends].sort().join("")} tâm ${centre}` : [];
      });
      // It is both arcs or none: if one centre is not a corner, writing just the other would lose
      // an arc, so the whole phrase stays. The first arc needs no verb, because the "vẽ" before it
      // is held by a lookbehind and remains in the text; the separator supplies the verb for the
      // second. The result is "cung BD tâm A. Vẽ cung BD tâm C". The rule after this one looks
      // back for that very form, "cung BD tâm A", to resolve "cung đó", so an arc told by centre
      // and radius has to be rewritten before that rule can use it.
      return arcs.length === 2 ? arcs.join(". Vẽ ") : text;
    },
  ),
  repair(
    "Vẽ cung BD tâm A. Lấy M trên cung đó → Vẽ cung BD tâm A. Lấy M trên cung BD",
    say`(?<=cung ${run("arc", 2)} tâm ${LABEL}${END}(?:(?! cung${END})[^;]){1,80} cung )(?:đó|này|ấy)${END}`,
    ({ arc }) => arc,
  ),
];

/**
 * Many patterns here capture inside a lookbehind: those words stay in the text, yet the callback
 * can use them. With (O) and (I) touching inside and (O) larger, `large` equals `one`, so (I) is
 * said to lie in (O). Where a sentence is split, the new one names its subject again: "Lấy điểm P
 * …. Từ P vẽ". The last rule checks the whole text, because a named centre, a bracketed circle or
 * a named radius or diameter means the circle is already given; "Cho đường tròn (O). Lấy ba điểm
 * A, B, C trên đường tròn" is left alone.
 */
export const ROUND: readonly Repair[] = [
  repair(
    "hai đường tròn (O) và (I) tiếp xúc trong tại A (bán kính của (O) lớn hơn) → hai đường tròn (O) và (I) tiếp xúc trong tại A, (I) nằm trong (O)",
    say`
      (?<=${named("one", `\\(${LABEL}\\)`)} và (?:đường tròn )?${named("other", `\\(${LABEL}\\)`)} tiếp xúc trong(?: (?:tại|ở) ${LABEL})?)
        (?:,| và)? ?\(?(?:bán kính )?(?:của )?(?:đường tròn )?${named("large", `\\(${LABEL}\\)`)} (?:có bán kính )?lớn hơn
        (?: bán kính)?(?: (?:của )?(?:đường tròn )?\(${LABEL}\))?\)?
    `,
    ({ one, other, large }) => `, ${large === one ? other : one} nằm trong ${large}`,
  ),
  repair(
    "gọi Ax, By là các tia tiếp tuyến của nửa đường tròn → vẽ các tiếp tuyến Ax, By của nửa đường tròn",
    say`
      (?<!tia )(?:gọi )?${named("rays", `${LABEL}[a-z](?:,| và) ${LABEL}[a-z]`)} (?:lần lượt )?là (?:(?:các|hai) )?(?:tia )?tiếp tuyến (?=của)
    `,
    ({ rays }) => `vẽ các tiếp tuyến ${rays} `,
  ),
  repair(
    "Vẽ ra phía ngoài tam giác hai nửa đường tròn đường kính AB và AC, rồi vẽ đường tròn đường kính BC " +
      "→ Vẽ ra phía ngoài tam giác hai nửa đường tròn đường kính AB và AC. Vẽ đường tròn đường kính BC",
    say`(?<=vẽ (?:(?:về|ra|phía) ){0,2}ngoài [^.;]{5,120}),? (?:rồi|sau đó|và) vẽ (?=(?:nửa )?đường tròn${END})`,
    ". Vẽ ",
  ),
  repair(
    "Tiếp tuyến chung ngoài tiếp xúc với hai đường tròn (O) và (P) tại A và B → Tiếp tuyến chung ngoài của hai đường tròn (O) và (P) tiếp xúc với (O) tại A, với (P) tại B",
    say`
      (?<=tiếp tuyến chung(?: ngoài| trong)?)(?: của)? (?:tiếp xúc với )?(?:hai )?(?:đường tròn )?${named("one", `\\(${LABEL}\\)`)} và (?:đường tròn )?
        ${named("other", `\\(${LABEL}\\)`)}(?: tiếp xúc với (?:chúng|hai đường tròn))?
        (?: lần lượt)? (?:tại|ở) ${named("A", LABEL)} và ${named("B", LABEL)}${END}
    `,
    ({ one, other, A, B }) =>
      ` của hai đường tròn ${one} và ${other} tiếp xúc với ${one} tại ${A}, với ${other} tại ${B}`,
  ),
  repair(
    "Vẽ một tiếp tuyến chung ngoài, tiếp điểm với (O) là A, với (P) là B → Vẽ một tiếp tuyến chung ngoài, tiếp xúc với (O) tại A, với (P) tại B",
    say`
      (?<=tiếp tuyến chung[^.;]{0,40}), (?:các |hai )?tiếp điểm (?:với|trên|của) (?:đường tròn )?${named("one", `\\(${LABEL}\\)`)} là ${named("A", LABEL)}
        (?:,| và)(?: tiếp điểm)? (?:với|trên|của) (?:đường tròn )?${named("other", `\\(${LABEL}\\)`)} là ${named("B", LABEL)}${END}
    `,
    ({ one, other, A, B }) => `, tiếp xúc với ${one} tại ${A}, với ${other} tại ${B}`,
  ),
  repair(
    "Từ điểm P nằm ngoài (O), với OP = 13 cm, vẽ → Lấy điểm P nằm ngoài (O), với OP = 13 cm. Từ P vẽ",
    say`
      (?<=^|[.;] ?)${said("from", "qua|từ")} ${said("noun", "(?:(?:một|hai|các) )?(?:điểm )?")}
        ${named("points", listOf(`${LABEL}${END}`, 1))}(?:,| cố định| bất k[ìỳ])? (?:
          \(${LABEL} ${said("place", "(?:∈|thuộc|nằm|trên|ngoài|trong) [^.;()]{1,30}")}\)
          |${said("place", "(?:(?:nằm|ở|thuộc|trên|trong|ngoài|cách|với|có|sao cho)(?!\\p{L})|∈)(?:[^.;()]|\\([^()]*\\)){1,90}?")}
        ),? (?=(?:(?:ta )?vẽ|đường(?: thẳng)? (?:song|vuông))${END})
    `,
    ({ from, noun, points, place }) => `Lấy ${noun || "điểm "}${points} ${place}. ${from} ${points} `,
  ),
  repair(
    "góc nội tiếp ABC của một đường tròn và chắn cung AC 120° → góc nội tiếp ABC của một đường tròn, cung AC không chứa B bằng 120°",
    say`
      (?<=góc nội tiếp ${LABEL}${named("apex", LABEL)}${LABEL} [^.;]{3,40}?),? (?:và )?chắn cung(?: nhỏ| lớn)? ${run("arc", 2)}
        (?: có số đo)?(?: bằng| là)? (?=\d)
    `,
    ({ apex, arc }) => `, cung ${arc} không chứa ${apex} bằng `,
  ),
  repair(
    "XY và X'Y' là hai tiếp tuyến song song của đường tròn (O) → hai tiếp tuyến XY và X'Y' của đường tròn (O) song song với nhau",
    say`
      ${named("lines", `${LABEL}${LABEL} và ${LABEL}${LABEL}`)} là hai tiếp tuyến song song(?: với nhau)? 
        ${named("of", "(?:của|với|đến) (?:một )?(?:đường tròn )?(?:tâm [A-Z]|\\([^()]*\\))")}(?=~(?:[.;,]|$))
    `,
    ({ lines, of }) => `hai tiếp tuyến ${lines} ${of} song song với nhau`,
  ),
  repair(
    "Tam giác ABC ngoại tiếp một đường tròn sao cho đường tròn tiếp xúc với BC tại D → Tam giác ABC ngoại tiếp một đường tròn. Đường tròn tiếp xúc với BC tại D",
    say`(?<=(?:nội|ngoại) tiếp (?:một )?đường tròn[^.;]{0,30}),? sao cho (?:đường tròn|nó)(?: này| đó)? (?=tiếp xúc)`,
    ". Đường tròn ",
  ),
  repair(
    "đường tròn đường kính là một cạnh của hình thoi ABCD → đường tròn đường kính AB, AB là một cạnh của hình thoi ABCD",
    say`
      (?<=đường tròn (?:có |với )?đường kính) là (?=(?:một )?cạnh của [^.;,A-Z]{2,20}${named("side", `${LABEL}${LABEL}`)}${LABEL})
    `,
    ({ side }) => ` ${side}, ${side} là `,
  ),
  repair(
    "bán kính đường tròn lớn 10 cm → bán kính đường tròn lớn bằng 10 cm",
    say`(?<=(?:bán|đường) kính (?:của )?đường tròn (?:lớn|nhỏ|\([A-Z]'?\)|tâm [A-Z]'?)) (?=\d)`,
    " bằng ",
  ),
  repair(
    "đường tròn đường kính AOB → đường tròn tâm O đường kính AB",
    say`(?<=đường tròn )đường kính ${named("one", LABEL)}O${named("other", LABEL)}${END}`,
    ({ one, other }) => `tâm O đường kính ${one}${other}`,
  ),
  repair(
    "(J) tiếp xúc với BC tại D và đường thẳng AB, AC tại E, F → (J) tiếp xúc với BC tại D và tiếp xúc với đường thẳng AB, AC tại E, F",
    say`
      (?<=tiếp xúc với [^.;,]{2,14} tại ${LABEL}(?: và|,) )(?:với )?
        (?=(?:(?:các |hai )?(?:đường thẳng|cạnh|tia) )?${LABEL}${LABEL}[^.;]{0,12} (?:lần lượt |theo thứ tự )?(?:tại|ở)${END})
    `,
    "tiếp xúc với ",
  ),
  repair(
    "hai tiếp tuyến Ax và By. … cắt các tiếp tuyến Ax và By tại C và D → hai tiếp tuyến Ax và By. … cắt Ax và By tại C và D",
    say`
      (?<=(?<!\p{L})${named("T", `${LABEL}[a-z]`)}${END}[^]{0,300} cắt )(?:(?:các|hai) )?(?:tia )?tiếp tuyến (?=\k<T>${END})
    `,
  ),
  repair(
    "Trên nửa đường tròn (O) đường kính AB, có điểm C → Trên nửa đường tròn (O) đường kính AB lấy điểm C",
    say`(?<=(?:^|[.;] )trên (?:nửa )?đường tròn [^.;]{3,40}),? (?:có|cho) (?:một )?điểm (?=${LABEL}${END})`,
    " lấy điểm ",
  ),
  repair(
    "Các điểm cách O 5 cm làm thành một đường tròn → Cho đường tròn (O; 5 cm)",
    say`
      (?:(?:tất cả|tập hợp|mọi) )*(?:các )?điểm (?:trong mặt phẳng )?cách (?:điểm )?${named("O", LABEL)} (?:một khoảng (?:bằng )?)?
        ${named("size", "\\d[\\d,]*(?: [cdk]?m)?")} (?:(?:làm|tạo|lập) thành|là) (?:một )?đường tròn${END}
    `,
    ({ O, size }) => `Cho đường tròn (${O}; ${size})`,
  ),
  repair(
    "đường tròn (O) ngoại tiếp tam giác, đường tròn (O) nội tiếp tam giác " +
      "→ đường tròn (O) ngoại tiếp tam giác, một đường tròn khác tâm O nội tiếp tam giác",
    say`
      (?<=đường tròn \(${named("O", LABEL)}\) ${named("W", "nội|ngoại")} tiếp [^]{3,90})đường tròn \(\k<O>\)
        (?= (?!\k<W>)(?:nội|ngoại) tiếp)
    `,
    ({ O }) => `một đường tròn khác tâm ${O}`,
  ),
  repair(
    "Hai đường tròn (O) và (I) tiếp xúc trong tại A, bán kính (O) lớn hơn → đường tròn (I) tiếp xúc trong với đường tròn (O) tại A",
    say`
      (?:hai )?đường tròn \(${named("O", LABEL)}\) và \(${named("I", LABEL)}\) tiếp xúc trong(?: với nhau)? tại ${named("T", LABEL)},? (?:trong đó |với )?bán kính (?:của )?
        (?:đường tròn )?\(${named("large", LABEL)}\) lớn hơn${END}
    `,
    ({ O, I, T, large }) =>
      `đường tròn (${large === O ? I : O}) tiếp xúc trong với đường tròn (${large}) tại ${T}`,
  ),
  repair(
    "M thuộc (O) có hình chiếu trên AB là K → M thuộc (O), M có hình chiếu trên AB là K",
    say`(?<=${named("M", LABEL)} (?:thuộc|(?:nằm )?trên) [^.;,]{2,40}) có (?=(?:hình chiếu|khoảng cách)${END})`,
    ({ M }) => `, ${M} có `,
  ),
  repair(
    "nửa đường tròn đường kính BC nằm cùng phía với A → nửa đường tròn đường kính BC nằm cùng phía với A đối với BC",
    say`
      (?<=nửa đường tròn (?:có )?đường kính ${run("line", 2)}[^.;]{0,20} cùng phía với (?:điểm )?${LABEL})
        (?=~(?:[.,;]|$)| cắt${END})
    `,
    ({ line }) => ` đối với ${line}`,
  ),
  repair(
    "Lấy đỉnh A của tam giác ABC làm tâm, vẽ đường tròn → Vẽ đường tròn tâm A",
    say`
      lấy (?:(?:điểm|đỉnh) )?${said("right", "(?:góc vuông )?")}(?:tại )?${named("A", LABEL)} (?:của ${said("figure", "[^.;,]{3,25}")} )?làm tâm
        (?:(?: và|,) (?:lấy )?(?:đoạn(?: thẳng)? )?${said("size", "[^.;,]{2,25}")} làm bán kính)?[,.]? (?:ta )?
        (?:vẽ|quay) (?:một )?(?:đường|cung) tròn${END}
    `,
    ({ A, right, figure, size }) =>
      `${right && figure ? `${figure} vuông tại ${A}. ` : ""}Vẽ đường tròn tâm ${A}${size && ` bán kính bằng ${size.replace(" dài ", " = ")}`}`,
  ),
  repair(
    "ba cung AB, BC, CA bằng nhau → A, B, C chia đường tròn thành ba cung bằng nhau",
    // Also "cung AB = cung BC = cung CA"
    say`
      (?:(?:ba|các) )?cung ${named("A", LABEL)}${named("B", LABEL)} ?[=,] ?(?:cung )?\k<B>${named("C", LABEL)} ?(?:[=,]|(?:, )?và) ?(?:cung )?\k<C>\k<A>${END}
        (?:(?: đều)? bằng nhau|(?<== ?cung ${LABEL}${LABEL} ?= ?cung ${LABEL}${LABEL})(?! ?=))
    `,
    ({ A, B, C }) => `${A}, ${B}, ${C} chia đường tròn thành ba cung bằng nhau`,
  ),
  repair(
    "ba đường tròn có đường kính là ba cạnh AB, BC, CA → ba đường tròn có đường kính lần lượt là AB, BC, CA",
    say`(?<=đường tròn (?:có )?đường kính )là (?:các|hai|ba) cạnh(?= ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END})`,
    "lần lượt là",
  ),
  repair(
    "hai dây AB, CD cắt nhau ngoài đường tròn → hai dây AB, CD cắt nhau tại một điểm nằm ngoài đường tròn",
    say`
      cắt nhau (?:(?:nằm|ở) )?(?:(?:bên|phía) )?${said("side", "ngoài|trong")}
        ${named("round", " (?:đường tròn|\\([A-Z][^()]{0,8}\\))")}(?: (?:tại|ở) (?:điểm )?${named("M", LABEL)}${END})?
    `,
    ({ side, round, M }) => `cắt nhau tại ${M || "một điểm"} nằm ${side}${round}`,
  ),
  repair(
    "cung AC, cung CD và cung DB bằng nhau → các cung AC, CD, DB bằng nhau",
    say`
      ${said("noun", "cung|cạnh|đoạn|dây")} ${named("one", `${LABEL}${LABEL}`)}, (?:cung|cạnh|đoạn|dây) ${named("two", `${LABEL}${LABEL}`)}
        (?:, và|,| và) (?:cung|cạnh|đoạn|dây) (?=${LABEL}${LABEL} (?:(?:đều|cùng) )?bằng nhau)
    `,
    ({ noun, one, two }) => `các ${noun} ${one}, ${two}, `,
  ),
  repair(
    "AC và AD là đường kính của (O) và (O') → AC và AD lần lượt là đường kính của (O) và (O')",
    say`
      (?<=${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) là (?:(?:các|hai) )?
        (?=(?:đường|bán) kính của (?:(?:hai|các) )?(?:đường tròn )?\([^()]+\)(?:,| và) (?:đường tròn )?\()
    `,
    " lần lượt là ",
  ),
  repair(
    "tiếp tuyến AB và cát tuyến ACD (C nằm giữa A và D) đến (O) → tiếp tuyến AB và cát tuyến ACD đến (O) (C nằm giữa A và D)",
    say`
      (?<=(?:tiếp|cát) tuyến [^.;()]{2,50})
        (?: \(${named("remark", "(?!khác )[^()]{3,60}")}\)| (?:với|sao cho) ${named("order", `${LABEL}${LABEL} ?[<>] ?${LABEL}${LABEL}`)})
        ,? ${named("to", words("(?:với|đến|tới|đối với) (?:đường tròn(?: \\([^()]+\\))?|\\([^()]+\\))"))}
    `,
    ({ remark, order, to }) => ` ${to} (${remark || order})`,
  ),
  repair(
    "đường tròn bàng tiếp tam giác ABC trong góc A → đường tròn bàng tiếp góc A của tam giác ABC",
    say`
      (?<=bàng tiếp )${said("figure", `tam giác (?:${LABEL}){3}`)},? (?:(?:trong|ứng với|đối diện) )?(?:góc|đỉnh) ${named("corner", LABEL)}${END}
    `,
    ({ figure, corner }) => `góc ${corner} của ${figure}`,
  ),
  repair(
    "d cách O 3 cm nên cắt đường tròn → d cách O 3 cm và cắt đường tròn",
    say`,? (?:nên|vì vậy|do đó|vì thế) (?=(?:nó )?(?:cắt|tiếp xúc)${END})`,
    " và ",
  ),
  repair(
    "đặt liên tiếp các cung AB = 60°, BC = 80° → lấy các điểm A, B, C theo thứ tự đó sao cho cung AB = 60°, cung BC = 80°",
    say`
      (?:đặt|lấy|vẽ) (?:(?:liên tiếp|lần lượt|theo thứ tự) )*(?:(?:các|hai|ba|bốn) )?cung
        ${named("arcs", ` ${LABEL}${LABEL}~=~\\d+~°(?:(?:,| và|, và) (?:cung )?${LABEL}${LABEL}~=~\\d+~°)+`)}
    `,
    ({ arcs }) => {
      // The joining words are tried before the bare comma, so ", và " is consumed as one
      // separator; with the comma first, "và" would stick to the next arc. Splitting at commas
      // cannot cut a number, since the pattern admits whole degrees only. The word "cung" may or
      // may not be repeated in front of later arcs, so it is removed and then put back: "BC = 80°"
      // and "cung BC = 80°" both end as "cung BC = 80°".
      const told = arcs.split(/,? và |,/u).map((arc) => `cung ${arc.replace("cung", "").trim()}`);
      // Neighbouring arcs share an end, so AB and BC yield A, B, B, C. A Set drops the repeat and
      // keeps the order of first appearance, giving A, B, C, which is the order in which the arcs
      // are laid along the circle. That order must survive, because the sentence built from it
      // says "theo thứ tự đó". A last arc that closes the circle adds no point: AB, BC, CA still
      // gives A, B, C.
      const points = [...new Set(told.flatMap((arc) => namesIn(arc)))];
      // The points are introduced before the arcs that use them, and the sizes are carried over
      // unchanged: "lấy các điểm A, B, C theo thứ tự đó sao cho cung AB = 60°, cung BC = 80°". The
      // pattern asks for at least two arcs, so the joined list is not a single item. The rule that
      // follows handles arcs without sizes; it removes repeated points in the same way but has no
      // "sao cho" part to add.
      return `lấy các điểm ${points.join(", ")} theo thứ tự đó sao cho ${told.join(", ")}`;
    },
  ),
  repair(
    "đặt theo cùng một chiều, kể từ điểm A, ba cung AB, BC, CD → lấy các điểm A, B, C, D theo thứ tự đó",
    say`
      (?:lần lượt )?(?:đặt|lấy|vẽ) (?:theo (?:cùng )?(?:một )?chiều,? )?(?:(?:kể |bắt đầu )?từ (?:điểm )?${LABEL},? )?
        (?:các|hai|ba|bốn) cung ${said("arcs", listOf(`${LABEL}${LABEL}${END}`, 2))}
    `,
    ({ arcs }) => `lấy các điểm ${[...new Set(namesIn(arcs))].join(", ")} theo thứ tự đó`,
  ),
  repair(
    "O nằm trong phần giữa hai dây → O nằm giữa hai dây",
    say`nằm (?:trong|ở) (?:phần|khoảng|miền) giữa${END}`,
    "nằm giữa",
  ),
  repair(
    "Từ A vẽ hai tiếp tuyến với (O), tiếp xúc tại M và N, cắt (I) tại B và C → Từ A vẽ hai tiếp tuyến AM, AN với (O). AM, AN cắt (I) lần lượt tại B và C",
    say`
      (?<=từ (?:điểm )?${named("A", LABEL)}${END}(?:[^.;]|;(?=[^()]{1,9}\))){0,40} vẽ hai tiếp tuyến )
        ${said("round", "(?:với|đến|tới) [^.;,]{3,25}")}(?:
          , (?:chúng )?(?:tiếp xúc|chạm)(?: (?:với )?(?:nó|đường tròn(?: (?:này|đó|nhỏ))?))? (?:lần lượt )?tại
          |[,.;] (?:các |hai )?tiếp điểm (?:của chúng )?(?:lần lượt )?là
        ) ${named("M", LABEL)}(?:,| và) ${named("N", LABEL)}${END}
        (?:,? (?:và )?cắt ${said("other", "[^.;,]{3,25}?")} (?:lần lượt )?tại (?=${LABEL}(?:,| và) ${LABEL}${END}))?
    `,
    ({ A, M, N, round, other }) =>
      `${A}${M}, ${A}${N} ${round}${other && `. ${A}${M}, ${A}${N} cắt ${other} lần lượt tại `}`,
  ),
  repair(
    "đường tròn tâm A và đường tròn tâm B có cùng bán kính 5 cm, chúng cắt nhau → hai đường tròn (A; 5 cm) và (B; 5 cm) cắt nhau",
    say`
      (?:hai )?(?:đường|cung|vòng) tròn (?:tâm |\()${named("A", LABEL)}\)? và (?:(?:đường|cung|vòng) tròn )?
        (?:tâm |\()?${named("B", LABEL)}\)?(?: có| với)? cùng (?:có )?bán kính (?:bằng |là )?
        ${named("size", "\\d[\\d,]*(?: [cdk]?m(?!\\p{L}))?")}
        (?:,? (?:chúng|hai (?:đường|cung|vòng)(?: tròn)?(?: này| đó| ấy)?)(?= (?:lại )?cắt))?
    `,
    ({ A, B, size }) => `hai đường tròn (${A}; ${size}) và (${B}; ${size})`,
  ),
  repair("hình quạt tròn tâm O → đường tròn tâm O", say`hình quạt (?:tròn )?(?=tâm)`, "đường tròn "),
  repair(
    "Trên đường tròn, điểm gần A nhất là M, N là điểm xa A nhất → M là điểm trên đường tròn gần A nhất, N là điểm trên đường tròn xa A nhất",
    say`
      (?<!cắt [^.;]{0,90})(?:trên đường tròn[.,]? |(?<=đường tròn [^.;]{0,70}))(?:${named("name", LABEL)} là )?điểm (?:(?:của|trên|thuộc) đường tròn )?
        ${said("how", "gần|xa")} (?:điểm )?${named("from", LABEL)} nhất(?: là (?:điểm )?${named("name", LABEL)})?
        ${END}
    `,
    ({ name, how, from, text }) => (name ? `${name} là điểm trên đường tròn ${how} ${from} nhất` : text),
  ),
  repair("A ngoài (O): OA = 2R → A ngoài (O), OA = 2R", say`(?<=\)): (?=${LABEL}${LABEL} ?=)`, ", "),
  repair(
    "hình vuông ABCD và tam giác đều AEF cùng nội tiếp (O) → hình vuông ABCD nội tiếp (O) và tam giác đều AEF nội tiếp (O)",
    say`(?<=${SHAPE}) và (?=${SHAPE})${said("other", `${SHAPE}`)} (?:đều|cùng) ${said("how", "(?:nội|ngoại) tiếp [^.,;]{3,30}")}`,
    ({ other, how }) => ` ${how} và ${other} ${how}`,
  ),
  repair(
    "(O), (I), (J) lần lượt là tâm → O, I, J lần lượt là tâm",
    say`\(${named("name", `${LABEL}[a-z]?`)}\)(?=(?:(?:,| và) \(${LABEL}[a-z]?\))* lần lượt là tâm${END})`,
    ({ name }) => name,
  ),
  repair(
    "Trong đường tròn (O) có hai bán kính OA và OB → cho đường tròn (O) có hai bán kính OA và OB",
    say`(?<=^|[.;] )trong (?=(?:nửa )?đường tròn \([^()]*\) có )`,
    "cho ",
  ),
  repair(
    "tiếp tuyến vẽ từ A chạm đường tròn tại B, C → hai tiếp tuyến vẽ từ A chạm đường tròn tại B, C",
    say`
      (?<!(?:hai|các|những) )(?:các )?tiếp tuyến (?=(?:vẽ )?từ (?:điểm )?${LABEL}${END}[^.;]{0,30} (?:tiếp xúc|chạm)
        ${END}[^.;]{0,25} tại (?:(?:các |hai )?điểm )?${LABEL}(?:,| và) ${LABEL}${END})
    `,
    "hai tiếp tuyến ",
  ),
  repair(
    "Ở ngoài đường tròn (O) có điểm A sao cho → Lấy điểm A nằm ngoài đường tròn (O) sao cho",
    say`
      (?<=^|[.;] )(?:(?:ở|về) )?(?:(?:bên|phía) )?ngoài ${named("round", "(?:đường tròn )?\\([A-Z]'?\\)")},? (?:có|cho|lấy|chọn) (?:một )?điểm ${named("name", LABEL)}
    `,
    ({ round, name }) => `Lấy điểm ${name} nằm ngoài ${round}`,
  ),
  repair(
    "Cho đường tròn (O), từ điểm A nằm ngoài vẽ → Cho đường tròn (O), từ điểm A nằm ngoài đường tròn (O) vẽ",
    say`
      (?<=${named("round", "đường tròn \\([A-Z]'?\\)")}[^]{0,60}[Tt]ừ (?:một )?(?:điểm )?${LABEL}) (?:nằm |ở )?
        (?:bên |phía )?ngoài(?=,? (?:ta )?vẽ${END})
    `,
    ({ round }) => ` nằm ngoài ${round}`,
  ),
  repair(
    "Trên tia tiếp tuyến Ax cùng phía với nửa đường tròn lấy M → Vẽ tia tiếp tuyến Ax cùng phía với nửa đường tròn. Trên Ax lấy M",
    say`
      (?<=^|[.;] )trên ${named("line", `${words("(?:tia )?(?:tiếp tuyến )?(?:tia )?")}${named("name", `${LABEL}[a-z]`)}`)}
        ${named("told", ",? (?:nằm )?(?:cùng|khác) (?:phía|nửa mặt phẳng)[^.;,]{3,60}?")},? (?=(?:ta )?lấy${END})
    `,
    ({ line, name, told }) => `Vẽ ${line}${told}. Trên ${name} `,
  ),
  repair(
    "vẽ tiếp tuyến AB, C là tiếp điểm còn lại → vẽ tiếp tuyến AB, vẽ tiếp tuyến thứ hai AC",
    say`
      (?<=tiếp tuyến ${named("from", LABEL)}${LABEL}${END}[^]{0,200}[,;.] )(?:(?:với|trong đó|gọi) )?(?:điểm )?
        ${named("touch", LABEL)} là tiếp điểm (?:còn lại|thứ hai|kia)${END}
    `,
    ({ from, touch }) => `vẽ tiếp tuyến thứ hai ${from}${touch}`,
  ),
  repair(
    "P, Q là điểm chính giữa các cung BC, CA bởi các góc A, B → P, Q là điểm chính giữa các cung BC, CA",
    say`(?<=${LABEL}${LABEL}) (?:bị chắn )?bởi (?:các )?góc ${listOf(`${LABEL}${END}`, 1)}`,
  ),
  repair(
    "Từ điểm A trên (O). Lấy B → lấy điểm A trên (O). Lấy B",
    say`
      (?<=^|[.;] )từ (?=(?:một )?điểm ${LABEL} (?:nằm |ở )?(?:trên|thuộc|ngoài|trong) (?:\([^()]*\)|(?!vẽ|lấy|dựng|đặt|hạ|có)[^.;, ()]+| ){1,12}(?:\.|$))
    `,
    "lấy ",
  ),
  repair(
    "các tiếp điểm là M trên (O) và N trên (I) → M thuộc (O) và N thuộc (I)",
    say`
      (?:với )?(?:các |hai )?tiếp điểm (?:lần lượt )?là ${named("one", LABEL)} (?:trên|thuộc) ${named("round", "\\([A-Z]'?\\)")}
        (?:,| và) ${named("other", LABEL)} (?:trên|thuộc) 
    `,
    ({ one, round, other }) => `${one} thuộc ${round} và ${other} thuộc `,
  ),
  repair(
    "trên cung AB, trên cung AC của đường tròn ngoại tiếp tam giác ABC " +
      "→ trên cung AB của đường tròn ngoại tiếp tam giác ABC, trên cung AC của đường tròn ngoại tiếp tam giác ABC",
    say`
      ${said("arc", `cung (?:(?:nhỏ|lớn) )?${LABEL}${LABEL}${END}(?: (?:nhỏ|lớn))?(?: (?:không )?chứa (?:điểm |đỉnh )?${LABEL}${END})?`)}
        (?=(?:,| và|[.] (?:gọi|lấy|trên))${END}[^.;:()]{0,40}cung [^.;:()]{2,30}?${said("of", ` (?:của|trên|thuộc) đường tròn ngoại tiếp tam giác (?:${LABEL}){3}`)})
    `,
    ({ arc, of }) => `${arc}${of}`,
  ),
  repair(
    "Cho tam giác ABC, r là bán kính đường tròn nội tiếp → Cho tam giác ABC. Gọi r là bán kính đường tròn nội tiếp",
    say`
      (?<=[\p{L}\d)°])(?<!(?:gọi|với|cho|và|biết) [a-zR]), (?:với |trong đó )?
        (?=(?:[a-zR](?:,| và) )?[a-zR] (?:(?:lần lượt|theo thứ tự) )?là (?:bán kính|chu vi|nửa chu vi|diện tích)${END})
    `,
    ". Gọi ",
  ),
  repair(
    "AB cắt CD tại M nằm ngoài (O) → AB cắt CD tại M, M nằm ngoài (O)",
    say`
      (?<= cắt [^.;,]{2,40} (?:tại|ở) (?:(?:một )?điểm )?
        ${named("point", LABEL)}) (?=(?:nằm |ở )?(?:bên )?(?:ngoài|trong)${END} (?:đường tròn|tam giác|hình|\())
    `,
    ({ point }) => `, ${point} `,
  ),
  repair(
    "bán kính đường tròn ngoại tiếp và nội tiếp tam giác ABC → bán kính đường tròn ngoại tiếp tam giác ABC và đường tròn nội tiếp tam giác ABC",
    say`
      (?:các |hai )?đường tròn ${said("one", "(?:ngoại|nội) tiếp")}(?:,| và) ${said("other", "(?:ngoại|nội|bàng) tiếp")} ${said(
        "figure",
        `
        (?:của )?(?:tam|tứ) giác(?: (?:${LABEL}){3,4}${END}| (?:đó|này|ấy|trên)${END})?`,
      )}
    `,
    ({ one, other, figure }) => `đường tròn ${one} ${figure} và đường tròn ${other} ${figure}`,
  ),
  repair(
    "O, I lần lượt là tâm đường tròn ngoại tiếp, nội tiếp → O, I lần lượt là tâm đường tròn ngoại tiếp, tâm đường tròn nội tiếp",
    say`
      (?<=(?:,| và) ${LABEL} (?:lần lượt |theo thứ tự )?là tâm (?:của )?(?:(?:các|hai|ba) )?(?:đường tròn )?
        (?:ngoại|nội) tiếp(?: (?:tam|tứ) giác [A-Z]{3,4})?(?:,| và|, và) (?:(?:đường tròn )?(?:ngoại|nội) tiếp(?:,| và|, và) )?)
        (?:đường tròn )?(?=(?:ngoại|nội|bàng) tiếp${END})
    `,
    "tâm đường tròn ",
  ),
  repair(
    "Cho đường tròn. Lấy ba điểm A, B, C trên đường tròn. → Vẽ đường tròn đi qua A, B, C.",
    say`
      (?:cho đường tròn\. )?(?:lấy|chọn|đánh dấu) (?:ba )?(?:điểm )?${named("names", listOf(`${LABEL}${END}`, 3))} (?:nằm )?trên đường tròn
        (?: đó)?(?=~[.,;])
    `,
    ({ names, text }, whole) =>
      /tâm [A-Z]|\([A-Z]|kính [A-Z]/u.test(whole) ? text : `Vẽ đường tròn đi qua ${names}`,
  ),
];
