/**
 * What points back, said with its name: "mặt phẳng đó", "hai hình vuông nói trên", "trên đó". Only whole statements are read, as the name may
 * stand in an earlier sentence.
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import {
  CAPITAL,
  isMentioned,
  NAME_END,
  NAME_START,
  POINT,
  sortedLetters,
  splitPairList,
  splitPointLabels,
  splitPointList,
  TRIPLE,
} from "../../text/labels";
import {
  about,
  all,
  cap,
  first,
  listOf,
  named,
  opt,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";
import { LABEL } from "./shared-words";

/**
 * The words that point back. "trên" counts only at the end of a clause or before "tại", as it
 * otherwise begins a place, "trên BC". "vừa nối" is left out before "cắt" and "gặp".
 */
const AGAIN =
  "(?:(?:bằng nhau|song song) )?(?:đó|này|ấy|nói trên|đã cho|ở trên|(?:vừa|mới|đã) (?:vẽ|nêu|nói|lấy|nối(?! (?:cắt|gặp)))|trên(?=~(?:[.,;)]|$|tại )))(?![\\p{L}])";

/**
 * Words behind a noun that tell what it is like in place of a name, as in "đường thẳng đi qua A".
 * sayNamed needs them to see that the latest one has no name, so that it doesn't take an older
 * name for it.
 */
const DESCRIBED =
  "(?:đi|qua|đối|phân|song|vuông|đường|ngoại|nội|bàng|bán|tâm|tiếp|chứa|nối|giữa|tạo|vẽ|từ|ứng|hạ)";

/** "đường thẳng y = 5" */
const EQUATION = "(?:có phương trình~:?~)?\\(?-?~\\d{0,3}[xyz](?!\\p{L})";

/** "Vẽ MP, MQ lần lượt vuông góc với AB, AC", "MP ⊥ AB" */
const UPRIGHT = phrase`
  (?<!(?:với|⊥) )${named("names", listOf(`[A-Z]{2}${NAME_END}`, 1))}~(?:lần lượt )?(?:⊥|vuông góc(?= với (?!nhau)))
`;

/** The noun with the names that follow it; none, where it is told in another way. */
function sayNamed(what: string, name: string, sample: string): Repair {
  // Both spellings of the first letter are taken, as the noun may begin a sentence. Only "đoạn"
  // may be followed by "thẳng" and still be the same noun.
  const anyNoun = `(?:${what}|${capitalized(what)})${what === "đoạn" ? "(?: thẳng)?" : ""}`;
  // Only what is named or described anew is meant, and no line that gives another one its direction: "tia đối của tia AB".
  const mentioned = phrase`
    ${named("names", listOf(name, 1))} là (?:(?:một|hai) )?${anyNoun} ${DESCRIBED}${WORD_END}
    |(?<!${WORD_START}(?:với|đối của) )${anyNoun}(?: (?:nhọn|tù|vuông|cân|đều)){0,2} (?:
        (?:là )?${named("names", listOf(name, 1))}(?![\p{L}\d])
        |${DESCRIBED}${WORD_END}
        |${EQUATION}
      )
    |(?<=${WORD_START}một )${anyNoun}(?=~(?:[.;?]|$))
  `;
  // Finds the noun in any use, named or not. Together with the next pattern it shows whether a
  // name without a noun can be what is meant.
  const alone = phrase`${anyNoun}`;
  const described = phrase`${anyNoun} ${DESCRIBED}`;
  // "BE ⊥ AC. Hai đoạn này …": AC only tells how the other runs. "(P) // (Q). Hai mặt phẳng ấy" are both.
  const isBeside = what === "mặt phẳng" ? "" : "(?:[⊥∈∥]|//|thuộc|góc với|song với)~|";
  // Also leaves out a name that stands at the very end before "vuông góc với" or "song song với":
  // in "AB vuông góc với cạnh đó", AB can't be that side itself.
  const one = phrase`(?<!${isBeside}[\p{L}\d'′]|[-+]~)${name}(?! (?:vuông góc|song song) với $)`;
  // "Đường tròn (O) cắt đường tròn vừa vẽ": another one than (O).
  const subject = phrase`
    (?:${anyNoun}|[Vv]ẽ) ${name}(?: (?:bán|đường) kính [^.;,]{1,9}?)? (?:
        cắt
        |(?:vuông góc|song song) với
        |(?:tiếp xúc|nằm cùng phía|đối xứng|đồng dạng)[^.;,]{0,20}
        |(?:(?:chỉ|cũng|có|độ) )*(?:dài|ngắn|cao|bằng|gấp|lớn|nhỏ|kém)(?! \d)[^.;,\d]{0,24}
      ) $
  `;
  // The callback first tries the readings that need no earlier noun: the role of a side, a line
  // just joined, a chord cut off, the sides on which feet lie. Then it takes the names told with
  // the same noun, and only after that names without it. When the number of names doesn't fit, the
  // words stay as they are. "các" is taken as a number only for figures and angles, where a whole
  // group is often told at once.
  return repair(
    `Cho ${what} ${sample}. Xét ${what} đó → Cho ${what} ${sample}. Xét ${what} ${sample}`,
    phrase`
      ${WORD_START}(?<!(?:[Cc]ác|[Mm]ỗi|[Cc]hân(?: của)?|vuông|bỏ|[Ss]ợi) )(?:chính )?
        ${named("count", `(?:(?:[Hh]ai|2|[Bb]a|[Bb]ốn${/hình|giác/.test(what) ? "|[Cc]ác" : ""}) )?`)}${named("noun", anyNoun)} ${AGAIN}
    `,
    ({ count, noun, text, at, end }, whole) => {
      // Of "(O; R)" and "tâm O" the name is "(O)".
      const namesIn = (words: string) => {
        const names = all(one, words).map((found) => found.text.replace(/[;,].*\)/u, ")"));
        // "(O; R)" and a later "(O)" are one name by now, so they must not count as two circles.
        return [...new Set(names.map((told) => told.replace(/^tâm (.*)/u, "($1)")))];
      };
      // "Đường cao ứng với cạnh huyền chia cạnh ấy thành …"
      const role = what === "cạnh" && !count && OF_ROLE.exec(whole.slice(0, at))?.[1];
      if (role) return `${noun} ${role}`;
      // JOINED reaches to the end of the text, so it holds only right before the pointing words:
      // "Nối D với trung điểm M của AC, đường thẳng này" gives "đường thẳng DM".
      const joined = /thẳng|đoạn/.test(what) && !count && first(JOINED, whole.slice(0, at));
      if (joined) return `${noun} ${joined.from}${joined.to}`;
      // Reads "cắt đường tròn đáy tại A, B … dây ấy" as "dây AB". CHORD_CUT fails once a chord
      // with a name is told after the cut, as then that one is meant.
      const cut = what === "dây" && !count && first(CHORD_CUT, whole.slice(0, at));
      if (cut) return `${noun} ${cut.from}${cut.to}`;
      // "Vẽ BE ⊥ AD, BF ⊥ CD (E, F thuộc hai cạnh ấy)"
      const feet = splitPointList(first(PLACED, whole.slice(0, at))?.names ?? "");
      // Only the current sentence is searched. Without an earlier ". " the index is -1 + 1 = 0,
      // the start of the statement.
      const lines = all(A_LINE, whole.slice(whole.lastIndexOf(". ", at) + 1, at));
      // A line that ends in one of the feet is the perpendicular, not the side it meets. Of BE,
      // AD, BF, CD with the feet E and F, only AD and CD are left.
      const free = lines.map((line) => line.text).filter((line) => !feet.some((foot) => line.includes(foot)));
      // The nearest ones count, as many as the number word asks for, and one if there is none.
      const own = [...new Set(free)].slice(-(countOf(count) ?? 1));
      // The comparison is with the very string in the table of nouns below, so this holds for the
      // nouns that are listed there with SIDE, such as "đoạn", "cạnh" and "dây". A noun with a
      // pattern of its own never comes in here.
      if (name === SIDE && feet.length > 0 && own.length === (countOf(count) ?? 1))
        return `${count}${noun} ${own.join(" và ")}`;
      // Drops the thing that acts on what is pointed at, if it stands at the very end: in "Đường
      // tròn (O) cắt đường tròn đó" the circle (O) would otherwise be the latest name.
      const said = rewrite(whole.slice(0, at), subject, () => "");
      // Keeps one list for each time the noun is told. A list stays empty where the noun is only
      // described, and that is how isDescribed is known further down.
      const mentionsIn = (part: string) => all(mentioned, part).map(({ names }) => namesIn(names));
      // A question that named it may have been put behind.
      const later = whole.slice(end).replace(/^[^.;?]*/u, "");
      // What stands behind is read only if nothing was told before. The rest of the pointing
      // clause is cut off first, so the names in it aren't candidates.
      const mentions = [said, later].map(mentionsIn).find((some) => some.length > 0) ?? [];
      const last = mentions.at(-1) ?? [];
      // "tâm của các hình vuông đó": all that were told together
      const wanted = countOf(count) ?? (count ? Math.max(2, last.length) : 1);
      // If the latest mention has too few names, the one before it is added: "đường thẳng a …
      // đường thẳng b. Hai đường thẳng đó" has the lists a and b and needs both.
      const readings = [wanted > Math.max(1, last.length) ? [...(mentions.at(-2) ?? []), ...last] : last];
      // "OA = 2a, OB = OC = a và ba cạnh đó": without the noun all names stand in one sentence. What was described last has none.
      const isDescribed = mentions.length > 0 && last.length === 0;
      // "AC' vuông góc với mặt phẳng (A'BD). Mặt phẳng đó", but not beside "mặt phẳng (P)"
      const isOnly =
        !/tròn|kính|sinh|góc|cao/.test(what) &&
        !last.length &&
        all(alone, said).length < 2 &&
        !described.test(said);
      // "Hai cột AB và CD … căng hai sợi dây": no posts
      const isRope = what === "dây" && /(?<!\p{L})(?:sợi|căng)(?!\p{L})/u.test(said);
      // With a number word, names without the noun may be meant unless the latest one was only
      // described; "góc" and ropes are left out. Without a number word this is tried only if the
      // noun was never told before. Whole sentences are read first, then clauses: in "AC = 5, AB =
      // CD = 6 và hai cạnh đó" the sentence has three names, while its last clause has the two
      // that are wanted.
      if (count ? !isDescribed && what !== "góc" && !isRope : mentions.length === 0 && isOnly)
        // "AC = 5, AB = CD = 6 và hai cạnh đó"
        for (const stop of [/[.;]\s/u, /[.;,]\s/u])
          readings.push(
            said
              .split(stop)
              .map(namesIn)
              .findLast((names) => names.length > 0) ?? [],
          );
      // "hình thang ABCD có AB = 4, CD = 9, …, hai đường chéo đó": those of the figure
      if (what === "đường chéo" && count && mentions.length === 0) return `${count}${noun}`;
      // The number has to fit exactly. The readings stand in the order of trust, so names told
      // with the noun win over those found without it.
      const names = readings.find(({ length }) => length === wanted);
      // "Vẽ CE rồi kéo dài, đoạn này cắt (O)"
      const isLonger = / kéo dài[^.;A-Z]{0,15}$/u.test(whole.slice(0, at));
      // A segment that has been made longer is a line from then on. The first letter isn't part of
      // the pattern, so "Đoạn thẳng" becomes "Đường thẳng" and keeps its capital.
      const called = isLonger ? noun.replace(/oạn(?: thẳng)?$/u, "ường thẳng") : noun;
      // The number word brings its own space along: "hai " with AB and CD gives "hai cạnh AB và
      // CD".
      return names ? `${count}${called} ${names.join(wanted > 2 ? ", " : " và ")}` : text;
    },
  );
}

/** "Nối D với trung điểm M của AC, đường thẳng này …" */
const JOINED = phrase`[Nn]ối ${POINT("from")} với (?:\p{Ll}+ ){0,3}${POINT("to")}(?: của [A-Z]{2})?[,.;]? (?:và |thì )?$`;
/** "Một mặt phẳng cắt đường tròn đáy tại A, B. Vẽ OK vuông góc với dây ấy" */
const CHORD_CUT = phrase`
  cắt (?:đường tròn|\()[^.;,]{0,20} tại (?:hai điểm )?${POINT("from")}(?:,| và) ${POINT("to")}${NAME_END}
    (?![^]*dây (?:cung )?${LABEL}${LABEL})
`;
/**
 * Must end right where the pointing words begin, so in "(E, F thuộc hai cạnh ấy)" the list is E,
 * F.
 */
const PLACED = phrase`${named("names", listOf(LABEL, 1))} (?:lần lượt |theo thứ tự )?(?:(?:nằm |ở )?trên|thuộc|∈) $`;
/**
 * The role must be the last "cạnh" of its clause and have no name behind it. For "cạnh huyền BC"
 * the name is better, and sayNamed goes on to find it.
 */
const OF_ROLE = /cạnh (huyền|đáy|bên)(?! [A-Z]|[^.;]*cạnh)[^.;]*$/u;
const SIDE = `${LABEL}${LABEL}${NAME_END}`;
const A_LINE = phrase`${NAME_START}${SIDE}`;
const LINES = phrase`(?<![\p{L}'])${named("lines", listOf(SIDE, 1))}`;
/**
 * Needs no guard at its start, because it is only used inside the lists that LINES has found.
 */
const ANY_SIDE = phrase`${SIDE}`;
/** "đường cao AH" */
const DRAWN_LINE = about`$1 ${POINT()}${POINT("foot")}${NAME_END}`;
/**
 * The small letter behind is ruled out so that the "C" of "Cho" doesn't pass for the corner C.
 */
const CORNER = about`$1(?!\p{Ll})`;
const NAMED_CIRCLE = phrase`(?:\(|tròn tâm )${named("name", LABEL)}(?=[;)]|${NAME_END})`;
const A_SIDE = phrase`(?<![A-Z])${SIDE}`;
/**
 * Unlike A_SIDE this also skips what follows a dot or a prime, so the base in the name of a solid
 * like "S.ABCD" isn't read as a line.
 */
const A_DIAGONAL = phrase`(?<![A-Z.'])${SIDE}`;
const A_LETTER = phrase`${LABEL}`;
/**
 * Those who use it at the start of a sentence replace the first words by their form from cap,
 * hence the replace calls on this string.
 */
const CORNERED = "(?:tam|tứ|ngũ|lục) giác(?: đều)?|hình (?:vuông|chữ nhật|thoi|thang(?: cân)?)";
const CALLED = phrase`
  ${named("noun", CORNERED.replace(/tam|tứ|ngũ|lục|hình/g, cap))} (?:(?:vuông cân|vuông|cân|nhọn|tù|đều) )?
    ${named("name", "[A-Z]{3,6}")}(?!\p{L})
`;

/** The noun with the name of its figure, where there is but one */
function onlyOne(noun: string, said: string): string {
  // The nouns are made small, so that "Tam giác ABC" at the start of a sentence and "tam giác ABC"
  // count as the same figure.
  const figures = all(CALLED, said).map((one) => [one.noun.toLowerCase(), one.name] as const);
  // A noun also stands for its closer kinds: "hình thang" finds "hình thang cân ABCD" and gives
  // "hình thang ABCD". An empty noun takes any figure under its own noun.
  const names = new Set(
    figures.flatMap(([own, name]) => (own.startsWith(noun) ? `${noun || own} ${name}` : [])),
  );
  // With two different figures, or none, the bare noun comes back and nothing is guessed.
  return names.size === 1 ? [...names].join("") : noun;
}

/** What is drawn without a name, and what that is called behind it: "Vẽ đường tròn đường kính AO, đường này cắt …" */
const DRAWN = "(?:(?:một|hai|ba|các) )?(?:(?:nửa )?đường|mặt phẳng|(?:tiếp|cát) tuyến|tia|dây|đoạn)";
/**
 * A pointing noun may have up to two small words of its own, "đường tròn này", but none of them
 * may be the pointing word itself.
 */
const IT = `(?:(?:${["các", "hai", "đường", "mặt phẳng", "tiếp tuyến", "tia", "dây", "đoạn"].map(cap).join("|")})(?: (?!này|đó|ấy)\\p{Ll}+){0,2} ${AGAIN}|[Nn]ó|[Cc]húng)`;
/**
 * The lookbehind keeps out "của nó", "với nó" and "qua nó": there it isn't the one that does the
 * cutting, and the two sentences can't be joined.
 */
const BEHIND_IT = `(?<!(?<!\\p{L})(?:của|với|qua)~)~[,.;]?~${opt("và")}${IT}`;

/** "Trên SB lấy M sao cho SM = 2MB", "M thuộc cạnh SB với SM = 2MB", "M là trung điểm của SB" */
const ON_A_SIDE = phrase`
  (?:
      ${named("told", `${CAPITAL("M")} là trung điểm (?:của )?(?:(?:cạnh(?: bên)?|đoạn(?: thẳng)?) )?${CAPITAL("a")}${CAPITAL("b")}`)}
      |(?:[Tt]rên|thuộc) (?:(?:cạnh(?: bên)?|đoạn(?: thẳng)?) )?${CAPITAL("a")}${CAPITAL("b")} (?:(?:ta|cũng) )*
        (?:lấy|chọn) (?:điểm )?${CAPITAL("M")}
      |${CAPITAL("M")} (?:nằm )?(?:trên|thuộc) (?:(?:cạnh(?: bên)?|đoạn(?: thẳng)?) )?${CAPITAL("a")}${CAPITAL("b")}
    )${NAME_END}(?: (?:sao cho|với|thỏa mãn|để) ${named("told", "[^.;,]{3,40}")})?
`;

/** "AB và CD vuông góc với nhau, AC và BD" (cũng vậy) */
const TOLD_OF_OTHERS = phrase`
  (?<=[A-Z)]['\d]? )
    ${named("told", "(?:(?:đều|cùng) )?(?:vuông góc|song song|bằng|dài|tạo|hợp)(?!\\p{L})(?:(?! (?:tại|ở) )[^.;,]){1,50}")}
    (?:~[.;,]~(?:(?:và|còn) )?| (?:và|còn) )[^.;,]{1,30}$
`;
const CORNERS_OF_FACE = `(?:${POINT()}){3,6}`;
/**
 * Which groups are filled tells the kind of solid. "S.ABCD" has an apex and a base, and so has "tứ
 * diện ABCD" without a dot, where A is the apex and BCD the base. "ABCD.EFGH" has a base and a top
 * but no apex. The functions below rely on this.
 */
const SOLID = phrase`
  ${NAME_START}(?:
      (?:${POINT("apex")}\.|(?<=[Tt]ứ diện (?:\p{Ll}+ )?)${POINT("apex")}(?=(?:${POINT()}){3}${NAME_END}))
        ${named("base", CORNERS_OF_FACE)}
      |${named("base", CORNERS_OF_FACE)}\.${named("top", CORNERS_OF_FACE)}
    )${NAME_END}
`;

/** The edges of the solid that begin in one of its corners. */
function edgesAt(corner: string, whole: string): readonly string[] {
  // Without a solid both lists are empty, the corner is found in neither, and the result is empty.
  const { apex, base = "", top = "" } = first(SOLID, whole) ?? {};
  // The apex of a pyramid counts as a top with a single corner, so one way of reckoning serves for
  // both kinds.
  const [low, high] = [base, top || apex || ""].map(splitPointLabels) as [string[], string[]];
  // From the apex an edge goes to all corners of the base: S in "S.ABC" gives SA, SB, SC.
  if (corner === apex) return low.map((end) => apex + end);
  const isHigh = high.includes(corner);
  const [own, others] = isHigh ? [high, low] : [low, high];
  const i = own.indexOf(corner);
  // The next corner, the one before, and the one across. For A in "ABCD.EFGH" these are B, D and
  // E. The remainder and the negative index close the round at both ends. A pyramid has nothing in
  // the same place above B, so the apex is taken there.
  const ends = [own[(i + 1) % own.length], own.at(i - 1), others[i] ?? others[0]];
  // The test for a corner that isn't in the solid comes last, as the ends reckoned from -1 mean
  // nothing and are thrown away.
  return i < 0 ? [] : ends.map((end) => corner + end);
}

/** The face of a prism across from this one. */
function faceAcross(face: string, whole: string): string {
  const { base = "", top = "" } = first(SOLID, whole) ?? {};
  const own = splitPointLabels(face);
  // Takes the corners of the given face out of both rows. What is left are the corners of the face
  // across, if that has as many.
  const [low, high] = [base, top].map((one) =>
    splitPointLabels(one).filter((corner) => !own.includes(corner)),
  );
  // The upper row is turned so that the letters run round the face: for ABFE in "ABCD.EFGH", C, D
  // and G, H are left and give CDHG, not CDGH, which would cross itself.
  const others = [...low!, ...high!.reverse()];
  // If the face was the base, only the turned top is left, and it is turned back: EFGH. The result
  // is empty for a solid without a top and where the number of corners differs, as with the side
  // of a three-sided prism, so the caller keeps its words.
  return top && others.length === own.length ? (low!.length > 0 ? others : others.reverse()).join("") : "";
}

/** "Nối A với", "từ đỉnh S" */
const LONE = phrase`(?<![\p{L}'.])${POINT("name")}${NAME_END}`;
const FOUR_CORNERS = phrase`(?<![\p{L}'.])(?:${POINT()}){4}${NAME_END}`;

/**
 * Stands in lookbehinds: one of several lines must not get a letter that would then seem to name
 * them all.
 */
const MANY = "(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác|nửa) ";

/**
 * "giao điểm" has to be taken as a whole, so the bare "điểm" in it is ruled out. The same guard
 * keeps out words like "thời điểm" and "địa điểm", which are no points of a figure.
 */
const POINT_NOUN =
  "(?<!(?:giao|tiếp|trung|tiêu|địa|cực|thời) )(?:(?:giao |tiếp |trung )?điểm|(?:trọng |trực )?tâm|đỉnh(?= mới))";
/**
 * Narrower than AGAIN: a bare "trên" or "đã cho" isn't enough to point at a point.
 */
const AS_TOLD = "(?:(?:mới|đối xứng) )?(?:đó|này|ấy|(?:vừa|mới) (?:lấy|vẽ|dựng|chọn|nêu|nói|tìm(?: được)?))";
/** "hai điểm vừa lấy", "giao điểm ấy", "đoạn thẳng nối hai tâm ấy" */
const POINT_AGAIN = phrase`
  (?<!(?:minh|minh rằng|[Gg]ọi|tên|hiệu|[Mm]ột|(?<!đỉnh (?:lần lượt )?là )[Cc]ác) (?:các |hai )?)(?:cả )?
    (?:${named("joined", "(?<=(?:đoạn|thẳng|đường|tia|dây) )nối ")}(?:${POINT("from")} với )?
      |(?:(?<=(?:đoạn|thẳng|đường|tia|dây) )nối |(?<=[Nn]ối ))${POINT("from")} với )?
    ${named("count", "(?:(?:[Hh]ai|[Bb]a|[Bb]ốn) |(?<=ba đỉnh (?:lần lượt )?là )các )?")}${POINT_NOUN}
    (?: ${AS_TOLD}|(?<=(?:hộp|trụ|phương|chóp|diện) (?:(?!tròn|cầu)[^]){5,250}nối hai (?:trung điểm|(?:trọng )?tâm))|(?<=nối hai (?:giao|tiếp) điểm)(?: của chúng)?)
    ${WORD_END}(?!,? (?:(?:lần lượt|là|gọi(?! [A-Z])|của|tên|đặt|được|kí|ký|ta)${WORD_END}|[A-Z]))
`;
/** "chân đường cao này", "Tìm giao điểm của MN và (BCD). Gọi P là giao điểm tìm được", "trọng tâm G, đường thẳng đi qua nó" */
const FOOT_AGAIN = phrase`
  (?<=[Gg]ọi ${POINT()} là )${named("sought", "giao điểm")} (?:(?:vừa )?tìm được|cần tìm)
  |(?<=(?:điểm|tâm) ${POINT("it")}(?: của [^.;,]{2,30})?~[.;,]~(?:(?:và|rồi) )?(?:(?:[Mm]ột )?(?:[Đđ]ường thẳng|[Mm]ặt phẳng|[Tt]ia) )?(?:đi )?(?:[Qq]ua|[Tt]ừ) )nó
    (?= (?:và|song|vuông|vẽ|ta|cắt)${WORD_END})
  |(?<!là )chân ${named("line", "đường (?:cao|phân giác|trung tuyến|vuông góc)")}(?: (?:này|đó|ấy))?
    (?:
      (?=~(?:[.,;]|$)| (?:vẽ|lấy|cắt|song|vuông|đến|tới|xuống|đi)${WORD_END}(?! từ))
      |(?<=(?:chiếu|xứng|điểm) (?:vuông góc )?(?:của|với) chân [^.;,]{5,30})(?= (?:trên|lên|qua)${WORD_END})
    )
`;
/**
 * "Tìm" stays outside the match, so what is found can be put after "là" just as it is.
 */
const SOUGHT = phrase`(?<=(?:[Xx]ác định|[Tt]ìm) )giao điểm [^.;?,]{5,70}`;
/**
 * Points that are told without a name. If one comes after the latest named point, the pointing
 * words may mean it, and latestPoints then gives up.
 */
const NAMELESS_POINT = phrase`(?:tại|ở|[Ll]ấy|[Cc]họn|có) (?:(?:một|hai) điểm(?! [A-Z])|(?:các )?trung điểm (?:của )?(?![A-Z] ))`;

/** "xOy", but not "Vẽ" and "Cho" */
const ANY_POINT = phrase`${POINT("name")}(?!\p{Ll}{2}|(?![a-z])\p{Ll})`;

/** What ends a clause, but no comma of "M, N" */
const CLAUSE_END = phrase`[.;:] | rồi |, (?!${POINT()}(?:,| và| (?:trên|lần|theo|thuộc))${WORD_START})`;
const TOGETHER = phrase`(?<![\p{L}'])${named("names", listOf(`${POINT()}${NAME_END}`))}`;

/** The points that were named last: "Lấy điểm M trên BC. Qua điểm ấy vẽ …" */
function latestPoints(said: string, count: number): readonly string[] {
  // The Map keeps its keys in the order in which they were put in, so a point that is told again
  // doesn't become the latest one. Inside this function the name hides the imported "first".
  const first = new Map<string, number>();
  // "Tính MN, biết …" names no points, and the origin is nobody's latest one.
  const given = said.replace(/(?:Tính|Hỏi|Chứng minh)[^.;,]*/gu, (asked) => asked.toLowerCase());
  // Letters are only made small here and in the step before, never added or cut. So a place found
  // in the changed text is the same in "said", and both are sliced with it below.
  const told = /O[xyz]/.test(said) ? given.replace(/O(?!['\d])/g, "o") : given;
  for (const { name, at } of all(ANY_POINT, told)) if (!first.has(name)) first.set(name, at);
  // "K là chân đường vuông góc vẽ từ điểm ấy": K isn't there yet.
  const start = all(CLAUSE_END, said).at(-1)?.end ?? 0;
  // Looks for the subject of the clause in which the pointing words stand, behind at most four
  // words, and notes whether "là" follows it.
  const subject =
    /^[^A-Z]{0,3}(?:\p{L}+ ){0,4}?(?<name>[A-Z]['\d]?)(?!\p{Ll})(?<is> (?:lần lượt )?là )?/u.exec(
      said.slice(start),
    )?.groups;
  const isNew = (name: string) => first.get(name)! >= start;
  // The subject goes if it is only now being told by "là" or is new in this clause, since then it
  // can't be what is pointed back at. In "Lấy trung điểm M của dây AB; tia đi từ O qua điểm ấy", O
  // goes for the second reason.
  const names = [...first.keys()].filter((name) => name !== subject?.name || !(subject.is || isNew(name)));
  // One more new name in the same clause makes it unclear which point is meant, so none is given.
  if (names.some(isNew)) return [];
  // "Lấy trung điểm M của dây AB": a point alone rather than the end of a line
  const alone = names.findLast(
    (name) =>
      !/[A-Z'\d]/.test(told.slice(first.get(name)! + name.length)[0] ?? "") &&
      !/[A-Z'\d]/.test(told[first.get(name)! - 1] ?? ""),
  );
  // In the example of M and the chord AB, B is told last but touches A, so M is the latest that
  // stands by itself. This holds only for a single point, and not when a nameless one came later.
  if (count === 1 && alone && !NAMELESS_POINT.test(said.slice(first.get(alone)))) return [alone];
  // "hai điểm A, B …, C là giao điểm. Tiếp tuyến tại hai điểm ấy"
  const pair =
    count > 1 &&
    all(TOGETHER, told.replace(/ (?:là (?:điểm )?)?đối xứng (?:với|của) (?:điểm )?(?=[A-Z])/gu, ", "))
      .map((one) => splitPointList(one.names))
      .findLast(({ length }) => length === count);
  // Points told together win over the plain last ones, as long as at most one other name was first
  // told after them. With A, B and then C, and two wanted, the pair begins at 0 and the bound is 3
  // - 2 - 1 = 0, so A and B are taken, not B and C.
  const latest = pair && names.indexOf(pair[0]!) >= names.length - count - 1 ? pair : names.slice(-count);
  const isNameless = NAMELESS_POINT.test(said.slice(first.get(latest.at(-1) ?? "") ?? 0));
  // Too few names or a nameless point in between give an empty list, on which the caller leaves
  // its text alone.
  return latest.length < count || isNameless ? [] : latest;
}

/** "hình vuông ABCD", "đường tròn (O)" */
const HAS_INSIDE =
  /(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|(?:tam|tứ|ngũ|lục) giác|đường tròn)(?: (?:đều|cân|vuông|nhọn|tù)){0,2} (?:tâm [A-Z]['′]?(?!\p{L})|\([A-Z]['′]?\)|(?:[A-Z]['′]?){3,6}(?!\p{L}))/giu;

const BOTH_AREAS = phrase`
  (?:hai|các) tam giác (?:(?:này|đó|ấy) )?(?:có )?diện tích bằng nhau
  |diện tích (?:của )?hai tam giác (?:này |đó |ấy )?bằng nhau
`;
/**
 * The second triangle of "tam giác ABC và DBC" has no noun of its own, so the lookbehind may step
 * over the first name.
 */
const EACH_TRIANGLE = phrase`(?<=[Tt]am giác (?:[A-Z]{3}(?:,| và) )?)${TRIPLE("corners")}${NAME_END}`;
/** "Hai tam giác ABC và DBC … Biết hai tam giác có diện tích bằng nhau" */
const EQUAL_AREAS: Repair = {
  example:
    "Tam giác ABC và DBC chung đáy. Biết hai tam giác có diện tích bằng nhau → Tam giác ABC và DBC chung đáy. Biết diện tích tam giác ABC bằng diện tích tam giác DBC",
  // Written by hand, since the two triangles have to be gathered from the text before the match.
  apply(text) {
    const said = first(BOTH_AREAS, text);
    // The last two triangles before the words count. If there are fewer, at least one of the names
    // is undefined and the text comes back unchanged.
    const [one, other] = said ? all(EACH_TRIANGLE, text.slice(0, said.at)).slice(-2) : [];
    return said && one && other
      ? `${text.slice(0, said.at)}diện tích tam giác ${one.corners} bằng diện tích tam giác ${other.corners}${text.slice(said.end)}`
      : text;
  },
};

/**
 * EQUAL_AREAS comes first, because the general repair for "tam giác" would put names into "hai tam
 * giác này" and the words about the areas would no longer be found. The repairs for special
 * wordings stand before the table of nouns, and "tam giác đều" stands before "tam giác" in it. The
 * very last repair gives a letter to a line, and so it may only see those lines for which no name
 * was found above.
 */
export const REFERENCES: readonly Repair[] = [
  EQUAL_AREAS,
  repair(
    "Cho hình vuông ABCD. Điểm M nằm ngoài nó → Cho hình vuông ABCD. Điểm M nằm ngoài hình vuông ABCD",
    phrase`(?<=${LABEL} (?:nằm |ở )?(?:(?:bên|phía) )?(?:trong|ngoài) )nó(?!\p{L})`,
    ({ text, at }, whole) => uncapitalized(whole.slice(0, at).match(HAS_INSIDE)?.at(-1) ?? text),
  ),
  repair(
    "Lấy trung điểm M của dây AB; tia đi từ O qua điểm ấy → Lấy trung điểm M của dây AB; tia đi từ O qua M",
    POINT_AGAIN,
    ({ joined, from, count, text, at }, whole) => {
      // "các" has no number, but the pattern takes it only after "ba đỉnh là", so three are meant.
      const names = latestPoints(whole.slice(0, at), countOf(count) ?? (count ? 3 : 1));
      if (names.length === 0) return text;
      // "đi qua A và hai điểm ấy"
      const isListed = / (?:và|của|đỉnh (?:lần lượt )?là) $/u.test(whole.slice(0, at));
      // "Nối O với hai điểm ấy" with A and B becomes "Nối OA và OB": the point is joined to each
      // of them.
      if (from) return names.map((name) => from + name).join(" và ");
      // "đoạn thẳng nối hai tâm ấy" becomes the segment itself, so "nối" is dropped with the two
      // names. With a single name it has to stay.
      if (joined) return names.length > 1 ? names.join("") : `nối ${names.join("")}`;
      // The number word and "điểm" are left out inside a list that has already begun, where only
      // names can follow.
      return `${isListed || !count ? "" : `${count}điểm `}${names.join(names.length > 2 ? ", " : " và ")}`;
    },
  ),
  repair(
    "Chứng minh S cách đều trung điểm của AD, gọi trung điểm ấy là O → Gọi O là trung điểm của AD. Chứng minh S cách đều O",
    phrase`
      (?<=(?:^|[.;?]~))${named("asks", "(?:(?:Chứng minh|Tính|Hỏi)(?!\\p{L})[^.;?]{0,90}|(?=[^.;?]*bao nhiêu))")}
        ${named("role", "[Tt]rung điểm|[Tt]rọng tâm|[Tt]âm|[Gg]iao điểm")} ${named("of", `của (?:\\p{Ll}+ ){0,3}(?:${LABEL}){2,4}${NAME_END}(?: và (?:${LABEL}){2}${NAME_END})?`)}
        ${named("rest", "[^.;?]{0,60}?")},? (?:(?:nếu|và) )?gọi (?:(?:trung |giao )?điểm|(?:trọng )?tâm) (?:này|đó|ấy) là ${POINT("name")}
        ${NAME_END}(?=~(?:[.,;?]|$))
    `,
    ({ asks, role, of, rest, name }) => `Gọi ${name} là ${role.toLowerCase()} ${of}. ${asks}${name}${rest}`,
  ),
  repair(
    "Các cạnh AB, BC dài 5 và 6. M, N lần lượt là trung điểm của chúng → Các cạnh AB, BC dài 5 và 6. M, N lần lượt là trung điểm của AB, BC",
    phrase`
      (?<=(?<![\p{L}'])${named("own", listOf(`${POINT()}${NAME_END}`, 1))} (?:lần lượt |đều )?là trung điểm (?:của )?)
        (?:
          chúng
          |(?:các )?(?:cạnh|đoạn)(?: thẳng)? (?:chứa (?:nó|chúng)|tương ứng)
        )${WORD_END}
    `,
    ({ own, text, at }, whole) => {
      const told = whole.slice(0, at);
      const names = splitPointList(own);
      // "Trên SA, SB, SC lấy M, N, P. M và P là trung điểm của các cạnh chứa chúng"
      const placed = all(TOGETHER, told).map((one) => splitPointList(one.names));
      // The row in which the points were told together gives each its place. In the example it is
      // M, N, P, so P is third although it is the second of the two points asked about. Without
      // such a row the points count as they are written.
      const row = placed.find((list) => names.every((name) => list.includes(name))) ?? names;
      // The latest list of sides with as many members as the row, as only then do places in one
      // match places in the other.
      const lines = all(LINES, told)
        .map((one) => all(ANY_SIDE, one.lines))
        .findLast(({ length }) => length === row.length);
      // M and P stand at 0 and 2 in the row, so of SA, SB, SC the answer is "SA, SC".
      return lines ? names.map((name) => lines[row.indexOf(name)]!.text).join(", ") : text;
    },
  ),
  repair(
    "Đường tròn (I) nội tiếp tam giác ABC, AB = 5. Nó tiếp xúc với BC tại D " +
      "→ Đường tròn (I) nội tiếp tam giác ABC, AB = 5. Đường tròn (I) tiếp xúc với BC tại D",
    phrase`(?<=[Đđ]ường tròn ${named("round", "(?:\\([A-Z]['′]?\\)|tâm [A-Z])")} [^(⟨]{3,160}[.;]~)Nó (?=tiếp xúc)`,
    ({ round }) => `Đường tròn ${round} `,
  ),
  repair(
    "Vẽ đường phân giác AD. Từ chân đường phân giác vẽ → Vẽ đường phân giác AD. Từ D vẽ",
    FOOT_AGAIN,
    ({ it, sought, line, text, at }, whole) => {
      // The latest line of that kind counts, and its foot is its second letter: D for "đường phân
      // giác AD".
      const drawn = all(DRAWN_LINE(line), whole.slice(0, at)).at(-1);
      // The three parts of FOOT_AGAIN fill different groups: "nó" has its point right before it,
      // "giao điểm tìm được" takes the words of the question, and "chân đường …" needs the line
      // that was drawn.
      return it || (sought ? first(SOUGHT, whole)?.text : drawn?.foot) || text;
    },
  ),
  repair(
    "Cho hình lập phương ABCD.EFGH. O là tâm của mặt ABCD, I là tâm của mặt đối diện " +
      "→ Cho hình lập phương ABCD.EFGH. O là tâm của mặt ABCD, I là tâm của mặt EFGH",
    phrase`
      (?<=(?:mặt|đáy|hình vuông|hình chữ nhật|hình bình hành) \(?${named("face", CORNERS_OF_FACE)}\)?${NAME_END}[^;]{1,80}(?:mặt|đáy) )
        (?:đối diện|kia|còn lại)(?: (?:với|của) (?:nó|mặt (?:này|đó|ấy)|mặt (?:${POINT()}){4}))?(?! [A-Z(])
    `,
    ({ face, text }, whole) => faceAcross(face, whole) || text,
  ),
  repair(
    "Tứ diện ABCD. Nối A với trọng tâm G của mặt đối diện → Tứ diện ABCD. Nối A với trọng tâm G của mặt BCD",
    phrase`
      (?<=[Mm]ặt )đối diện(?: (?:với|của) (?:(?:đỉnh )?${POINT("from")}${NAME_END}|nó|đỉnh (?:đó|này|ấy)))?
        (?! (?:[A-Z(]|với|của))
    `,
    ({ from, text, at, end }, whole) => {
      // A tetrahedron gives four corners here, whether it is written "ABCD" or "A.BCD". A pyramid
      // on a four-sided base gives five and is left alone below.
      const { apex = "", base = "" } = first(SOLID, whole) ?? {};
      const corners = splitPointLabels(apex + base);
      const lone = (part: string) => all(LONE, part).filter(({ name }) => corners.includes(name));
      const start = whole.lastIndexOf(". ", at) + 1;
      // The corner is the one named with the words, else the last that stands alone earlier in the
      // sentence, else the first one behind. In "Nối A với trọng tâm G của mặt đối diện", G stands
      // alone too but isn't a corner, so A is found.
      const own = from || (lone(whole.slice(start, at)).at(-1) ?? lone(whole.slice(end))[0])?.name;
      const rest = corners.filter((corner) => corner !== own);
      // With no corner found nothing is taken away, four are left, and the words stay.
      return corners.length === 4 && rest.length === 3 ? rest.join("") : text;
    },
  ),
  repair(
    "Tứ diện OABC có ba cạnh xuất phát từ O đôi một vuông góc → Tứ diện OABC có OA, OB, OC đôi một vuông góc",
    phrase`
      (?:hai|ba|các) cạnh bên (?:kia|còn lại)(?! [A-Z]|\p{L})
      |(?:[Bb]a|[Cc]ác) cạnh (?:(?:cùng )?(?:xuất phát|đi ra|vẽ) từ|(?:có )?chung|(?:(?:gặp|cắt) nhau )?(?:tại|ở)) (?:(?:cùng )?đỉnh )?
        ${POINT("corner")}${NAME_END}
        (?: của (?:nó|(?:tứ diện|hình|khối|lăng trụ)(?: (?:chóp|lăng trụ|hộp|lập phương|chữ nhật|này|đó|ấy)){0,3}(?! (?:[A-Z]|chóp|lăng|hộp|lập|chữ))))?
        (?!~:| có độ dài [A-Z])
    `,
    ({ corner, text, at, end }, whole) => {
      // "Ba cạnh xuất phát từ A của hình hộp là AB = 2, AD = 2, AM = 1" names them itself.
      const areNamed = /^[^.;,]{0,60} [A-Z]['\d]?[A-Z]['\d]? ?=/u.test(whole.slice(end));
      // Where the edges are listed with their sizes, a prism or box needs only the words "ba kích
      // thước", and for other solids the text stays.
      if (areNamed) return first(SOLID, whole)?.top ? "ba kích thước" : text;
      const edges = edgesAt(corner || (first(SOLID, whole)?.apex ?? ""), whole);
      // Edges from a named corner are given in full. For "hai cạnh bên còn lại" there is no
      // corner, so the apex serves, and edges told before are left out: after SA in "S.ABC", SB
      // and SC are left.
      return edges.filter((edge) => corner || !whole.slice(0, at).includes(edge)).join(", ") || text;
    },
  ),
  repair(
    "đáy là hình vuông; SC tạo với nó → đáy là hình vuông; SC tạo với đáy",
    phrase`(?<=[Đđ]áy (?:của [^;,]{5,30} )?(?:là (?=hình|t[aứ])|[A-Z]{3,4} )[^.]{3,70} (?:với|trên|lên|xuống) )nó${WORD_END}`,
    "đáy",
  ),
  repair(
    "Trên SB lấy M sao cho SM = 2MB. Trên SD lấy N cũng như vậy → Trên SB lấy M sao cho SM = 2MB. Trên SD lấy N sao cho SN = 2ND",
    phrase`
      (?<=${CAPITAL("last")}\)?)(?: (?:cũng|lấy|làm|một cách))*
        (?: (?:(?:như|giống) (?:vậy|thế|trên)|theo cách (?:này|đó|ấy)|tương tự(?: (?:như )?(?:vậy|thế))?)|(?<=cũng) (?:vậy|thế))
        (?=~(?:[.,;]|$))
    `,
    ({ text, at }, whole) => {
      // Turned round, the latest point on a side comes first, "Trên SD lấy N", and the one it is
      // to follow comes second, "Trên SB lấy M sao cho SM = 2MB".
      const [own, model] = [...all(ON_A_SIDE, whole.slice(0, at))].reverse();
      const { told } = first(TOLD_OF_OTHERS, whole.slice(0, at)) ?? {};
      // The latest point must reach right up to the words "cũng như vậy". If it doesn't, they may
      // repeat what was told of other lines, and those words are written out again.
      if (!own || own.end < at) return told ? ` ${told}` : text;
      // No reader takes that for said.
      const unclear = " theo cách đó";
      if (!model?.told) return unclear;
      // "SB" and "DS" begin where they meet.
      const isTurned = model.a === own.b || model.b === own.a;
      // The sides are laid on each other by their common corner, so for SB and DS the second is
      // read as S, D.
      const ends = isTurned ? [own.b, own.a] : [own.a, own.b];
      // M, S, B go to N, S, D. The ends must be in matching order by now, or the ratio would be
      // told the wrong way round.
      const names = new Map([model.M, model.a, model.b].map((name, i) => [name, [own.M, ...ends][i]]));
      const letters = all(A_LETTER, model.told);
      // A letter besides these three has no partner on the other side, and a copied condition
      // would then mix both sides.
      if (!letters.every((one) => names.has(one.text))) return unclear;
      // All letters are exchanged in one pass, so one that was just written isn't exchanged again:
      // "SM = 2MB" becomes "SN = 2ND".
      return ` sao cho ${rewrite(model.told, A_LETTER, (one) => names.get(one.text) ?? one.text)}`;
    },
  ),
  repair(
    "Cho tam giác đều ABC. AI cắt đường tròn (O) ngoại tiếp tam giác tại D. Cho hình thang MNPQ, " +
      "biết hình thang cân → Cho tam giác đều ABC. AI cắt đường tròn (O) ngoại tiếp tam giác ABC tại D. " +
      "Cho hình thang MNPQ, biết hình thang MNPQ cân",
    phrase`
      (?<=(?:(?:ngoại|nội) tiếp|đỉnh|cạnh|của|[Cc]hu vi|[Dd]iện tích) )${named("noun", CORNERED)}
        (?=
          ~(?:[.,;]|$)
          | (?:tại|lần|và|tiếp|cắt|gặp|giao|đồng|cùng|bằng|là|vẽ|vuông góc|song song)${WORD_END}
        )
      |(?<=(?:[Qq]uay|[Xx]oay|[Cc]ho|[Kk]hi) )${named("noun", CORNERED)}
        (?= (?:quay |xoay )?(?:một vòng )?(?:xung )?quanh${WORD_END})
      |(?<=[.;] )(?=[TH])${named("noun", CORNERED.replace(/tam|tứ|ngũ|lục|hình/g, cap))}
        (?= có (?:trọng|trực|đường|các|hai|ba|góc|cạnh|chu|diện|tâm)${WORD_END})
      |(?<=(?:[,;]|và|[Bb]iết) )${named("noun", "hình thang|tam giác")}(?: này| đó)?
        (?= (?:(?:vuông )?cân|vuông|đều)(?: tại [A-Z])?~(?:[.,;]|$))
    `,
    ({ noun, at }, whole) => onlyOne(uncapitalized(noun), whole.slice(0, at)),
  ),
  repair(
    "Cho tam giác DEF có DE = 5, EF = 7, cạnh còn lại dài 6 → Cho tam giác DEF có DE = 5, EF = 7, FD dài 6",
    phrase`${named("two", opt("hai"))}[Cc]ạnh ${opt("bên")}(?:còn lại|thứ ba|kia)(?! của góc|\p{L})`,
    ({ two, text, at }, whole) => {
      const figure = all(CALLED, whole.slice(0, at)).at(-1);
      const corners = [...(figure?.name ?? "")];
      // "Một đường thẳng song song với đáy BC của tam giác ABC cắt hai cạnh kia"
      const start = whole.lastIndexOf(". ", at) + 1;
      const before = whole.lastIndexOf(". ", start - 2) + 1;
      // If no figure was found, "from" is undefined and the default starts at the beginning of the
      // text.
      const toldFrom = (from = 0) => all(A_SIDE, whole.slice(from, at));
      // "hai cạnh kia" is set against the side in its own sentence, while a single "cạnh còn lại"
      // is what is left of all sides told since the figure was named.
      const here = two ? toldFrom(start) : toldFrom(figure?.end);
      // The last corner goes back to the first, so ABC gives AB, BC, CA.
      const sides = corners.map((corner, i) => corner + (corners[i + 1] ?? corners[0]));
      // "Vẽ đường tròn đường kính BC. Nó cắt hai cạnh kia"
      const told = (two && here.length === 0 ? toldFrom(before) : here).map(({ text }) =>
        sortedLetters(text),
      );
      // "AB = 4, AC = 6. AD cắt BC tại D. Qua D vẽ đường song song với AB, cắt cạnh còn lại": the sides told last count.
      const own = new Set(told.reverse().filter((one) => sides.some((side) => sortedLetters(side) === one)));
      // The newest come first, and at most all but one are kept, so there is an open side even if
      // all were told before. In the example above AB and BC are kept, the older AC falls out, and
      // CA is the answer.
      const known = [...own].slice(0, corners.length - 1);
      // The equal sides are those that meet at the top. When this is empty, includes is true for
      // any side and nothing is ruled out.
      const top = (/bên/u.test(text) && /cân tại ([A-Z])/u.exec(whole)?.[1]) || "";
      const isOpen = (side: string) => side.includes(top) && !known.includes(sortedLetters(side));
      const [open = text, ...others] = sides.filter(isOpen);
      // Exactly two open sides are needed after "hai" and exactly one otherwise. Without a figure
      // there are no sides, and the default of "open" gives the words back.
      return others.length === (two ? 1 : 0) ? [open, ...others].join(" và ") : text;
    },
  ),
  repair(
    "Hình thoi ABCD có đường chéo AC = 8, đường chéo kia bằng 6 → Hình thoi ABCD có đường chéo AC = 8, đường chéo BD bằng 6",
    phrase`
      (?<=chéo )(?:còn lại|kia|thứ hai)(?: của (?:nó|(?:mặt )?đáy|hình (?:thoi|vuông|thang|bình hành|chữ nhật)))?
        (?! [A-Z]|\p{L})
    `,
    ({ text, at }, whole) => {
      const { base = "", top = "" } = first(SOLID, whole) ?? {};
      // Four-sided figures may be named by themselves or be the base or top of a solid, and all of
      // them are tried.
      const runs = [...all(FOUR_CORNERS, whole.slice(0, at)).map((one) => one.text), base, top];
      const told = all(A_DIAGONAL, whole.slice(0, at)).map((one) => splitPointLabels(one.text));
      const others = told.flatMap((ends) =>
        runs.flatMap((run) => {
          const corners = splitPointLabels(run);
          const [i, j] = ends.map((end) => corners.indexOf(end)) as [number, number];
          // Opposite corners are two places apart, 0 and 2 or 1 and 3, so the sum of their places
          // is even. For a side like AB it is 0 + 1, and for DA 3 + 0, both odd.
          const isDiagonal = corners.length === 4 && i >= 0 && j >= 0 && (i + j) % 2 === 0;
          // The two corners that are left make the other diagonal: ABCD without A and C gives BD.
          return isDiagonal ? corners.filter((corner) => !ends.includes(corner)).join("") : [];
        }),
      );
      // The diagonal told last is the one that the words are set against.
      return others.at(-1) ?? text;
    },
  ),
  repair(
    "Cho hình thang ABCD có đáy AD là đường kính của (O), hai đỉnh còn lại thuộc (O) " +
      "→ Cho hình thang ABCD có đáy AD là đường kính của (O), hai đỉnh B, C thuộc (O)",
    phrase`(?<=(?<!chứa (?:các )?)(?:đỉnh|góc) )(?:còn lại|kia)(?! [A-Z]|\p{L})`,
    ({ text, at }, whole) => {
      const figure = all(CALLED, whole.slice(0, at)).at(-1);
      // "Đỉnh A của tam giác ABC có …"
      const told = whole.slice(whole.lastIndexOf(". ", figure?.at) + 1, at).replace(figure?.name ?? "", "");
      // The name of the figure was taken out before, or all its corners would seem told. In the
      // example only AD is left of "hình thang ABCD có đáy AD", so B and C are open.
      const open = [...(figure?.name ?? "")].filter((corner) => !CORNER(corner).test(told));
      // If no corner is open, or four and more are, the words stay as they were.
      return open.length > 0 && open.length < 4 ? open.join(", ") : text;
    },
  ),
  repair(
    "Cho tứ giác ABCD. M, N, P, Q là trung điểm các cạnh → Cho tứ giác ABCD. M, N, P, Q là trung điểm của AB, BC, CD, DA",
    phrase`
      (?<=${named("points", listOf(POINT(), 3))} (?:lần lượt )?là trung điểm )(?:của )?(?:các|ba|bốn) cạnh
        (?: của [^.;,]{3,20})?(?=~(?:[.,;]|$))
    `,
    ({ points, text, at }, whole) => {
      const corners = [...(all(CALLED, whole.slice(0, at)).at(-1)?.name ?? "")];
      // The sides go round in the order of the corners, which is the order in which M, N, P, Q are
      // told.
      const sides = corners.map((corner, i) => corner + (corners[i + 1] ?? corners[0]));
      // There must be as many points as sides, so three points on a four-sided figure change
      // nothing.
      return sides.length === splitPointList(points).length ? `của ${sides.join(", ")}` : text;
    },
  ),
  repair(
    "Tam giác ABC nội tiếp (O). A di động trên cung lớn → Tam giác ABC nội tiếp (O). A di động trên cung lớn BC",
    phrase`
      (?<=[Tt]am giác (?:\p{Ll}+ ){0,2}${TRIPLE("corners")}${NAME_END}[^]{1,160}(?<![\p{L}\d'])
        ${CAPITAL("apex")} (?:(?:di động|di chuyển|chạy|thay đổi|nằm|thuộc|ở|trên) )*cung (?:lớn|nhỏ))(?=~(?:[.,;]|$))
    `,
    ({ corners, apex }) => (corners.includes(apex) ? ` ${corners.replace(apex, "")}` : ""),
  ),
  repair(
    "Vẽ MP ⊥ AB, MQ ⊥ AC. Hai đường vuông góc này cắt BE, CF → Vẽ MP ⊥ AB, MQ ⊥ AC. MP và MQ cắt BE, CF",
    phrase`(?:[Hh]ai|[Cc]ác) đường (?:thẳng )?vuông góc ${AGAIN}`,
    ({ at, text }, whole) => {
      // "MP, MQ lần lượt vuông góc với" tells two lines in one match, and "MP ⊥ AB, MQ ⊥ AC" in
      // two, so the names are put into one list before they are counted.
      const lines = all(UPRIGHT, whole.slice(0, at)).flatMap(({ names }) => splitPairList(names));
      return lines.length > 1 ? lines.slice(-2).join(" và ") : text;
    },
  ),
  repair(
    "Cho (O) và dây BC, điểm A trên cung lớn BC. Phân giác góc B → Cho (O) và dây BC, điểm A trên cung lớn BC. Phân giác góc ABC",
    phrase`
      (?<=${CAPITAL("A")}${NAME_END} (?:[^.;,A-Z]{0,30} )?cung (?:lớn |nhỏ )?${CAPITAL("B")}${CAPITAL("C")}${NAME_END}[^]{1,200}?(?:[Pp]hân giác|[Bb]iết|có) (?:của )?góc )
        ${named("corner", "\\k<A>|\\k<B>|\\k<C>")}${NAME_END}
    `,
    ({ A, B, C, corner, at }, whole) => {
      // The corner goes in the middle: for B, the points A and C are left and give "ABC". Where a
      // figure was named before, the single letter is clear enough and stays.
      const [one, other] = [A, B, C].filter((end) => end !== corner);
      return all(CALLED, whole.slice(0, at)).length > 0 ? corner : `${one}${corner}${other}`;
    },
  ),
  repair(
    "AC và BD cắt nhau tại O; đây cũng là tâm mặt cầu → AC và BD cắt nhau tại O; O là tâm mặt cầu",
    phrase`
      (?<=tại (?:điểm )?${POINT("O")}~[.;,]~)(?:[Đđ]ây|[Đđ]ó|[Đđ]iểm (?:này|đó|ấy))
        (?: cũng| chính){0,2} (?=là (?:trọng |trực )?(?:tâm|trung điểm|chân|đỉnh)${WORD_END})
    `,
    ({ O }) => `${O} `,
  ),
  repair(
    "SB và (ABC) cùng tạo với SA góc 60°. Đó là một tam giác đều → SB và (ABC) cùng tạo với SA góc 60°. tam giác ABC là một tam giác đều",
    phrase`
      (?<=\(${named("face", `(?:${LABEL}){3}`)}\) (?:cùng )?(?:vuông góc|nghiêng|tạo|hợp)[^.;,(]{3,40}[.;,]~)
        (?:[Đđ]ó|[Đđ]ây) (?=(?:cũng )?là (?:một )?tam giác)
    `,
    ({ face }) => `tam giác ${face} `,
  ),
  repair(
    "AD = DC = a, AB gấp đôi các đoạn đó → AD = DC = a, AB gấp đôi AD",
    phrase`
      (?<=(?<![A-Z'])${named("one", SIDE)}~=[^.;]{2,60} (?:gấp|bằng|hơn) (?:[^.;,A-Z]{1,12} )?)
        (?:mỗi|các|những|ba|hai) (?:đoạn|cạnh)(?: thẳng)? ${AGAIN}
    `,
    ({ one }) => one,
  ),
  repair(
    "Gọi trung điểm ấy là M và vẽ đường tròn qua nó, Vẽ dây AB rồi kéo dài nó " +
      "→ Gọi trung điểm ấy là M và vẽ đường tròn qua M, Vẽ dây AB rồi kéo dài AB",
    phrase`
      (?<=[Gg]ọi [^.;,A-Z]{3,30} là (?:điểm )?${named("one", POINT())}${NAME_END},? (?:và|rồi) [^.;]{1,40} (?:qua|từ|với) )nó
        ${WORD_END}
      |(?<=[Vv]ẽ [^.;]{0,30}?(?<![A-Z'])${named("one", SIDE)}[^.;A-Z]{0,20}(?:,|và|rồi) kéo dài )nó${WORD_END}
    `,
    ({ one }) => one,
  ),
  repair(
    "Cho hình lập phương ABCD.EFGH. Xếp chồng lên hình này một hình chóp đều S.EFGH " +
      "→ Cho hình lập phương ABCD.EFGH. Vẽ hình chóp đều S.EFGH, S và A khác phía đối với (EFGH)",
    phrase`
      (?:
          (?<=[.;]~)(?!\s)(?:
              (?:[ỞởVv]ề? )?(?:[Pp]hía|[Bb]ên) (?:bên )?(?:ngoài|kia|trên|dưới)[^.;,]{0,30}?,? (?:vẽ|đặt|ghép)
                (?: thêm)?
              |(?:Người ta |Ta )?(?:[Xx]ếp|[Đđ]ặt|[Cc]hồng|[Gg]hép|[Gg]ắn|[Úú]p|[Vv]ẽ(?= thêm)|[Tt]rên)
                (?: (?:chồng|thêm|nối|lên|vào|trên|phía|bên|ngoài))*(?: (?:hình|khối|nó|mặt)[^.;,]{0,25}?)??,?
                (?: (?:vẽ|đặt|ghép|gắn)(?: thêm)?)?
            )
          |${named("goes", ",?(?: được| người ta| rồi){0,2} (?:ghép|gắn|chồng)(?: thêm| nối)?")}
        )(?: một)? ${named("solid", "(?:hình|khối|lăng trụ|tứ diện)(?: (?!này|đó|ấy|một)\\p{Ll}+){0,5}?")}
        (?: (?:nữa|khác|thứ hai))?(?: là)? ${named("name", `(?:${POINT()}){1,4}\\.(?:${POINT()}){3,4}`)}${NAME_END}
        ${named("rest", "(?:[^.;]|\\.(?=[A-Z\\d]))*?")}
        (?: (?:lên|vào|trên) (?:mặt|đáy) (?:trên )?(?:${CORNERS_OF_FACE})?[^.;,]{0,25})?(?=~(?:[.;]~|$))
    `,
    ({ goes, solid, name, rest, text, at }, whole) => {
      // The corners of the solid that was there before are set against those of the new one: A to
      // H of "ABCD.EFGH" and S, E, F, G, H of "S.EFGH".
      const [old, own] = [first(SOLID, whole.slice(0, at))?.text ?? "", name].map(splitPointLabels);
      // The common corners are the face on which both solids stand, here E, F, G, H.
      const shared = own!.filter((corner) => old!.includes(corner));
      // One free corner of each is enough to tell the sides apart, here S and A.
      const [apex, other] = [own, old].map((all) => all!.find((corner) => !shared.includes(corner)));
      const side = `${apex} và ${other} khác phía đối với (${shared.join("")})`;
      // Three common corners are needed to name a plane, and both solids must have a corner
      // besides them. In the middle of a sentence a full stop is put before "Vẽ".
      return apex && other && shared.length > 2 ? `${goes && ". "}Vẽ ${solid} ${name}${rest}, ${side}` : text;
    },
  ),
  repair(
    "Vẽ ba tia Ax, By, Cz song song. Trên chúng lấy M, N, P → Vẽ ba tia Ax, By, Cz song song. Trên Ax, By, Cz lấy M, N, P",
    phrase`
      (?<=(?:tia|nửa đường thẳng) ${named("rays", listOf("[A-Z][a-z]", 3))}(?!\p{L})[^]{1,200}? (?:[Tt]rên|cắt) )
        (?:chúng|(?:các|ba|bốn) (?:tia|nửa đường thẳng) ${AGAIN})(?!\p{L})
    `,
    ({ rays }) => rays,
  ),
  repair(
    "Đường thẳng AB cắt hai đường thẳng song song tại A và B → Cho hai đường thẳng song song. Đường thẳng AB cắt chúng tại A và B",
    phrase`
      (?<=(?:^|[.;])~)(?!\s)(?:Cho )?${named("line", "[^.;,]{1,40}?")} cắt hai đường thẳng song song(?: với nhau)?
        (?= (?:lần lượt )?(?:tại|ở)${WORD_END})
    `,
    ({ line }) => `Cho hai đường thẳng song song. ${capitalized(line)} cắt chúng`,
  ),
  repair(
    "Vẽ đường tròn đường kính AO. Đường này cắt BC tại D → Vẽ đường tròn đường kính AO cắt BC tại D",
    phrase`
      (?<!phía với [A-Z])${BEHIND_IT} (?=${opt("lần lượt")}cắt (?!nhau))
        (?<=[Vv]ẽ ${DRAWN}(?! (?:thẳng )?[A-Z]{2}${NAME_END})(?:(?! thuộc )[^.;]){3,90}${BEHIND_IT} )
        (?<![Vv]ẽ (?:một )?đường [^.;]{3,90}[.;]?~[Mm]ặt phẳng \p{Ll}+ )
    `,
    " ",
  ),
  repair(
    "Vẽ đường tròn (O) và lấy trên đó hai điểm A, B → Vẽ đường tròn (O) và lấy trên đường tròn (O) hai điểm A, B",
    phrase`
      (?<=${named("half", "(?:[Nn]ửa )?")}(?<!(?:với|của|tới|đến) )[Đđ]ường~tròn (?:(?:\(|tâm )${CAPITAL("O")}(?: đường kính [A-Z]{2})?
        |${named("own", "đường kính [A-Z]{2}")})(?:(?!tuyến|tia|thẳng|dây|cung|đoạn|cạnh|kính|đường)[^]){0,60}${WORD_START}(?:[Tt]rên|[Nn]goài) )
        (?:đó|nó)${WORD_END}
    `,
    ({ half, O, own }) => `${half.toLowerCase()}đường tròn ${own || `(${O})`}`,
  ),
  ...[
    ["mặt phẳng", `(?:\\((?:${LABEL}){3,4}\\)|chứa (?:tam giác|hình \\p{Ll}+) (?:${LABEL}){3,4})`, "(ABC)"],
    ["đường tròn", `(?:\\(${LABEL}(?:~[;,][^()]{1,12})?\\)|tâm ${LABEL}${NAME_END})`, "(O)"],
    // "đường thẳng y = 2x" has no name.
    ["đường thẳng", `(?:[a-z]\\d?['′]?|[t-z]{2}|${SIDE})(?![\\p{L}\\d]|~[-+−=])`, "d"],
    ...["tia", "nửa đường thẳng"].map((noun) => [noun, `(?:${SIDE}|[A-Z][a-z](?!\\p{L}))`, "Ax"]),
    ...[
      "đoạn",
      "cạnh",
      "đường chéo",
      "đường cao",
      "đường kính",
      "bán kính",
      "đường sinh",
      "dây",
      "chiều dài",
      "chiều rộng",
      "chiều cao",
    ].map((noun) => [noun, SIDE, "AB"]),
    ...["hình vuông", "hình chữ nhật", "hình bình hành", "hình thang", "hình thoi", "tứ giác"].map((noun) => [
      noun,
      `(?:${LABEL}){4}`,
      "ABCD",
    ]),
    ...["tam giác đều", "tam giác"].map((noun) => [noun, `(?:${LABEL}){3}`, "ABC"]),
    ["góc", "(?:[A-Z]{3}|[a-z][A-Z][a-z]|[A-Z])(?![\\p{L}\\d'′])", "ABC"],
  ].map(([noun = "", name = "", sample = ""]) => sayNamed(noun, name, sample)),
  repair(
    "Hình AMND là hình gì? Gọi I là tâm của nó → Hình AMND là hình gì? Gọi I là giao điểm của AN và MD",
    phrase`
      (?<=(?:[Hh]ình|[Tt]ứ giác) ${named("name", `(?:${LABEL}){4}`)} là hình gì[^A-Z]{0,40}(?:[A-Z][^A-Z.;]{0,20}){0,3})tâm (?:của )?
        (?:nó|(?:hình|tứ giác) (?:đó|này|ấy))${WORD_END}
    `,
    ({ name }) => {
      // The diagonals join the first corner with the third and the second with the fourth: AN and
      // MD for AMND.
      const [a, b, c, d] = splitPointLabels(name);
      return `giao điểm của ${a}${c} và ${b}${d}`;
    },
  ),
  repair(
    "Đường tròn (O) và đường tròn (I). AC cắt đường tròn thứ hai này tại D → Đường tròn (O) và đường tròn (I). AC cắt đường tròn (I) tại D",
    phrase`(?<=đường tròn )thứ ${named("which", "nhất|hai")}(?: (?:này|đó|ấy))?(?=~(?:[.,;]|$)| (?:tại|ở|lần lượt)${WORD_END})`,
    ({ which, text, at }, whole) => {
      const names = all(NAMED_CIRCLE, whole.slice(0, at));
      // A Set keeps the order in which the circles were first told, and that order is what "thứ
      // nhất" and "thứ hai" count by.
      const circles = [...new Set(names.map(({ name }) => name))];
      // With a third circle, or only one, the count isn't clear and the words stay.
      return circles.length === 2 ? `(${circles[which === "hai" ? 1 : 0]})` : text;
    },
  ),
  repair(
    "Qua C vẽ đường thẳng song song với BD. Trên đường thẳng này lấy E → Qua C vẽ đường thẳng d song song với BD. Trên đường thẳng d lấy E",
    phrase`
      (?<!${MANY})${named("noun", "đường thẳng|giao tuyến")}
        ${named("rest", "(?: (?:qua|đi|song|vuông|của|chung)(?:(?!đường thẳng|giao tuyến)[^]){3,150}?|(?<=uyến)~[.,;](?:(?!giao tuyến)[^]){3,150}?(?=[Gg]iao))")}
        ${named("again", `(?<!${MANY})(?:[Đđ]ường thẳng|[Gg]iao tuyến) `)}(?:đó|này|ấy)${WORD_END}
        (?! là \(?[a-zΔ]['\d]?(?!\p{L}))
    `,
    ({ noun, rest, again, text }, whole) => {
      // A line told only as "đường thẳng" isn't the "giao tuyến" that is pointed at, so they must
      // not share a letter.
      if (noun === "đường thẳng" && /uyến/u.test(again)) return text;
      // A letter that stands anywhere in the statement, even behind this place, would give two
      // things one name, so "d" is passed over for "Δ" and that for "m".
      const letter = ["d", "Δ"].find((one) => !isMentioned(whole, one)) ?? "m";
      // The letter is written in both places at once, where the line is drawn and where it is
      // pointed at, as either alone would name nothing. The second "giao tuyến" becomes "đường
      // thẳng", because the letter now tells which one it is.
      return `${noun} ${letter}${rest}${again.replace("Giao tuyến", "Đường thẳng").replace("giao tuyến", "đường thẳng")}${letter}`;
    },
  ),
];
