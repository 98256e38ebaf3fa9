/** The letters that everybody gives to lines of a figure and to circles, chords and sectors, where a statement has none at all. */
import { named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * Pattern source for a number with an optional unit m, cm, dm or mm. The closing lookahead keeps a
 * number or unit from being cut short: "17 cm" is taken whole, and "16 cạnh" gives just "16".
 * Nothing guards the left side, so "12345" could still yield "2345"; the patterns here put fixed
 * words such as "dài " before it.
 */
export const SIZE = "\\d{1,4}(?:[.,]\\d{1,3})?(?: ?[cdm]?m)?(?![\\p{L}\\d])";

/** What is claimed of its lines is seen there. */
export const CLAIMED_LINES: readonly Repair[] = [
  repair("hai đường chéo → hai đường chéo AC và BD", phrase`(?<=hai đường chéo)(?! [A-Z])`, " AC và BD"),
  repair(
    "hai đường trung tuyến ứng với hai cạnh bên → hai đường trung tuyến BM và CN",
    phrase`(?<=hai (?:đường )?trung tuyến)(?: (?:ứng với|thuộc|đến) hai cạnh bên| vẽ từ hai đỉnh ở đáy)?(?! [A-Z])`,
    " BM và CN",
  ),
  repair(
    "hai đường cao ứng với hai cạnh bên → hai đường cao BH và CK",
    phrase`(?<=hai đường cao)(?: (?:ứng với|thuộc|đến) hai cạnh bên| vẽ từ hai đỉnh ở đáy)?(?! [A-Z])`,
    " BH và CK",
  ),
];

/**
 * Tells whether no circle is mentioned before the given position; what comes after it does not
 * count. A caller whose match begins behind the words "đường tròn" has to step back over their ten
 * characters, or the circle would count as its own predecessor: in "Hai đường tròn bán kính" the
 * match begins at 14, and 14 - 10 leaves only "Hai " to search.
 */
const isFirst = (text: string, at: number): boolean => !/(?:đường|hình) tròn/u.test(text.slice(0, at));

/**
 * Order matters, as entries feed one another: the first writes "cắt nhau theo dây chung", from
 * which the later one makes "cắt nhau tại A và B theo dây AB". The entry for a plain chord comes
 * after it and skips "dây" before a capital, so the name just given stays. Replacers that return
 * their own text leave the statement as it was, which is how a second circle or chord avoids
 * getting the same letters. For "đến một dây cung dài 16 cm" the size is " dài 16 cm"; cutting
 * through "dài " leaves "dây AB, biết AB = 16 cm".
 */
export const CIRCLES: readonly Repair[] = [
  repair(
    "Hai đường tròn bán kính 17 cm và 10 cm có một dây chung dài 16 cm → Hai đường tròn bán kính 17 cm và 10 cm cắt nhau theo dây chung dài 16 cm",
    phrase`(?<=[Hh]ai (?:đường|hình) tròn(?: [^.;A-Z]{1,50})?),? (?:có|với) (?:(?:một|chung) )?dây(?: cung)? chung(?!\p{L})`,
    " cắt nhau theo dây chung",
  ),
  repair(
    "Hai đường tròn bán kính 4 cm và 9 cm, hai đường tròn cắt nhau → Hai đường tròn (O) và (O') bán kính lần lượt là 4 cm và 9 cm, hai đường tròn cắt nhau",
    phrase`(?<=[Hh]ai đường tròn)(?! đồng)${named("radii", `(?: (?:có )?bán kính (?:(?:lần lượt )?(?:là|bằng) )?(?=${SIZE} và \\d))?`)}`,
    ({ radii, at, text }, whole) =>
      isFirst(whole, at - 10) ? ` (O) và (O')${radii && " bán kính lần lượt là "}` : text,
  ),
  repair("hai đường tròn đồng tâm → hai đường tròn đồng tâm O", phrase`(?<=đồng tâm)(?! [A-Z])`, " O"),
  repair(
    "Cho đường tròn bán kính 10 cm, tâm đường tròn → Cho đường tròn (O) bán kính 10 cm, tâm đường tròn",
    phrase`(?:một )?(?<!hai )(?:đường|hình) tròn(?! (?:này|đó|ấy|ngoại|nội|bàng|đồng|lớn)|~:?~\(?x)`,
    ({ at, text }, whole) => (isFirst(whole, at) ? "đường tròn (O)" : text),
  ),
  repair(
    "cắt nhau, dây cung chung dài 6 cm → cắt nhau tại A và B, dây AB dài 6 cm",
    phrase`cắt nhau(?! tại)(?=[^]*dây(?: cung)? chung)|dây(?: cung)? chung(?: của (?:chúng|hai (?:đường|hình) tròn(?: (?:đó|này|ấy|trên))?))?`,
    ({ text }) => (text.startsWith("cắt") ? "cắt nhau tại A và B" : "dây AB"),
  ),
  repair(
    "khoảng cách đến một dây cung dài 16 cm → khoảng cách đến dây AB, biết AB = 16 cm",
    phrase`(?:một )?dây(?: cung)?(?! (?:này|đó|ấy|[A-Z]))${named("size", `(?: (?:có độ )?dài ${SIZE})?`)}`,
    ({ size, at, text }, whole) =>
      /(?<!\p{L})dây/u.test(whole.slice(0, at))
        ? text
        : size && /(?:đến|tới) $/u.test(whole.slice(0, at))
          ? `dây AB, biết AB = ${size.replace(/^.*dài /u, "")}`
          : `dây AB${size}`,
  ),
  repair(
    "hình quạt tròn có bán kính 6 cm → hình quạt tròn AOB có bán kính 6 cm",
    phrase`(?<=hình quạt(?: tròn)?)(?= (?:có |bán kính |với |góc ))`,
    " AOB",
  ),
  repair(
    "đường kính vuông góc với dây AB → đường kính CD vuông góc với dây AB",
    phrase`(?<=đường kính)(?= (?:vuông góc|đi qua))`,
    " CD",
  ),
];
