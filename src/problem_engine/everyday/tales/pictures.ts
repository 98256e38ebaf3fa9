/**
 * The pictures behind most everyday problems that are seen from the side. Each is written as plain geometry, with what its lines are in a
 * story: "AB high post|wall" stands upright and is a post or a wall, "ACB tilt" is an angle that is told. Which of the lines a story sizes,
 * and how it calls their ends, `side-view.ts` finds out.
 */
import { onOneLine } from "../../text/phrase";

export interface Line {
  /** The upper one first */
  readonly ends: readonly string[];
  /** By which words it is sized: "cao", "dài", "cách", "cách nhau", "đi được", by an angle, or by one with a bank; `at` is a place that has no size, `drop` leads to where
   * something is projected. */
  readonly use: RegExp;
  readonly who?: RegExp;
  /** What belongs to one thing: "#1" */
  readonly group?: string;
  readonly isUpright: boolean;
}
export interface Picture {
  readonly of: string;
  /** Words that nobody says of another picture */
  readonly by?: RegExp;
  readonly lines: readonly Line[];
  /** In brackets stands how books lay things side by side; it is left out where it finds no place. */
  readonly told: string;
  /** Points that can change places: "AC BD" */
  readonly twins: readonly string[];
}

const picture = (
  of: string,
  lines: string,
  told: string,
  { by, twins = "" }: { by?: RegExp; twins?: string } = {},
): Picture => ({
  of,
  ...(by && { by }),
  lines: lines.split("; ").map((line) => {
    const [ends = "", use, ...more] = line.split(" ");
    const group = more.find((word) => word.startsWith("#"));
    const who = more.filter((word) => word !== group);
    return {
      ends: [...ends],
      use: new RegExp(`^(?:${use})$`),
      isUpright: use === "high" || told.includes(`${ends} thẳng đứng`),
      ...(who.length > 0 && { who: new RegExp(`^(?:${who.join(" ")})`) }),
      ...(group && { group }),
    };
  }),
  told,
  twins: twins.split(" "),
});

/** Something upright on the ground, of which the upper end comes first */
const stands = (...posts: readonly string[]) =>
  posts
    .map(([top, foot]) => `${foot} thuộc mặt đất. ${top}${foot} thẳng đứng. ${top} nằm phía trên ${foot}. `)
    .join("");
const STICK = "post (?:cọc|gậy)";
const ON_GROUND = "mover|spot|person";
/** CA stands on AB. */
const STACK = "CA high upper|post; AB high lower|post; CB high tip; BD far|apart";

const SHADOW_UP = /bóng(?!\p{L}).* (?:lên|trên) (?:(?:một|bức|mảng) )*tường[^.;]{0,40} \d/isu;
/** "Cùng lúc đó, một cọc cao 1 m có bóng dài 1,4 m" */
const SHADOW_BESIDE = new RegExp(
  `^(?=.*${SHADOW_UP.source}).*(?:cọc|gậy|que|sào|thước|người|cột)(?!\\p{L})[^.;]* cao [^.;]* bóng(?!\\p{L})`,
  "isu",
);

/**
 * Of two angles the steeper one comes first, and of two pictures the simpler one. No name of a line follows a line: "AB = CD. EF …" would be
 * a product.
 */
export const PICTURES: readonly Picture[] = [
  picture(
    "one line",
    `AB high post|wall|air|person; AC long|go|wide; ACB tilt; BC far|apart|across; C at ${ON_GROUND}; A at air|person`,
    `${stands("AB")}C thuộc mặt đất. Nối AC. Tính BC`,
  ),
  // Who looks up, or holds a string, does so above the ground.
  picture(
    "eyes",
    "CD high person|end|foot; AB high post|wall|air; AC long; ACE tilt; BD far|apart; A at air; AE high above",
    `${stands("CD", "AB")}Nối AC. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính BD`,
  ),
  picture(
    "below water",
    `BA high; AC long|go; ACB tilt; BC far; C at ${ON_GROUND}; A at air`,
    "BC nằm ngang. AB thẳng đứng. B nằm phía trên A. Nối AC. Tính BC",
  ),
  picture(
    "what leans",
    "AC long|high post; ACB tilt; AB high top; BC far; A at top",
    `${stands("AB")}C thuộc mặt đất. Nối AC. Tính BC`,
  ),
  picture(
    "one top from two places",
    `AB high post|wall|air|person; CD apart|go; CD at way; BC far; ACB tilt; ADB tilt; C at ${ON_GROUND}; D at ${ON_GROUND}; A at air`,
    `${stands("AB")}D thuộc mặt đất. C nằm giữa B và D. Nối AC. Nối AD. Tính CD`,
  ),
  picture(
    "one top from two places, on both sides",
    `AB high post|wall|air|person; BC far; BD far; CD apart|go; ACB tilt; ADB tilt; AC long; AD long; C at ${ON_GROUND}; D at ${ON_GROUND}; A at air`,
    `${stands("AB")}D thuộc mặt đất. B nằm giữa C và D. Nối AC. Nối AD. Tính CD`,
    { twins: "CD" },
  ),
  picture(
    "two tops from one place",
    `${STACK}; CDB tilt; ADB tilt; D at ${ON_GROUND}`,
    `${stands("AB")}D thuộc mặt đất. A nằm giữa B và C. Nối AD. Nối CD. Tính BD`,
  ),
  picture(
    "top of a stack",
    `${STACK}; CDB tilt; D at ${ON_GROUND}`,
    `${stands("AB")}D thuộc mặt đất. A nằm giữa B và C. Nối CD. Tính BD`,
  ),
  picture(
    "top of a stack, from eyes",
    `${STACK}; FD high person|end; CFE tilt`,
    `${stands("AB", "FD")}A nằm giữa B và C. E thuộc đoạn BC. Nối FC. Nối FE. FE nằm ngang. Tính BD`,
  ),
  picture(
    "two tops of a stack, from eyes",
    `${STACK}; FD high person|end; CFE tilt; AFE tilt`,
    `${stands("AB", "FD")}A nằm giữa B và C. E thuộc đoạn AB. Nối FC. Nối FA. Nối FE. FE nằm ngang. Tính BD`,
  ),
  // Somebody or a prop on the way up
  picture(
    "on a slope",
    "AB high top|air; AC long|go; ACB tilt; MC far|go|long; MK high rider|mover|person; M at rider|mover|person|post|spot; C at post|spot; A at post|spot",
    `${stands("AB", "MK")}C thuộc mặt đất. Nối AC. M thuộc đoạn AC. Tính MK`,
    {
      by: /(?:dốc|cáp treo|cầu trượt|băng chuyền)(?!\p{L}).* (?:ở|tại|đến|tới) (?:điểm |vị trí )?[A-Z](?: trên (?:\p{Ll}+ ?){1,3})?,? cách (?:[A-Z]|chân|điểm)(?!\p{L})/u,
    },
  ),
  // Two ropes from the top of each to the foot of the other
  picture(
    "crossed",
    "AB high post|wall; CD high post|wall; BD far|apart|wide; AD long; CB long; IK high|far; I at way",
    `${stands("AB", "CD", "IK")}Nối AD. Nối CB. AD cắt CB tại I. Tính IK`,
    {
      by: /(?:dây|cáp|thanh)(?!\p{L})[^.]* (?:cắt|giao|gặp) nhau/u,
      twins: "AC BD",
    },
  ),
  picture(
    "up and down",
    "CD high; AB high post; BD far|apart|wide; ACE tilt rise|see; BCE tilt sink|see",
    `${stands("AB", "CD")}Nối AC. Nối BC. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính BD`,
  ),
  picture(
    "from a lower house",
    "CD high; BD far|apart|wide; ACE tilt",
    `${stands("CD", "AB")}Nối AC. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính AB`,
  ),
  picture(
    "from a higher house",
    "CD high; BD far|apart|wide; ACE tilt",
    `${stands("CD", "AB")}A nằm giữa B và E. Nối AC. Nối CE. CE nằm ngang. Tính AB`,
  ),
  // "từ chân của tòa nhà … bằng 60°, và từ đỉnh của tòa nhà …"
  picture(
    "one top from foot and top of another",
    "CD high post|wall; ADB tilt; ACE tilt; BD far|apart|wide",
    `${stands("AB", "CD")}Nối AC. Nối AD. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính AB`,
    {
      by: /^(?=.*góc nâng)(?!.*góc hạ).*từ (?:chân .*từ (?:đỉnh|nóc)|(?:đỉnh|nóc) .*từ chân|chân và (?:từ )?(?:đỉnh|nóc)) /iu,
    },
  ),
  // A right angle is held before one's eye, with one side to the top and one to the foot.
  picture(
    "set square",
    "CD high person|end|foot; AB high post|wall; BD far|apart; BC long",
    `${stands("CD", "AB")}E thuộc đoạn AB. Nối AC. Nối BC. CE nằm ngang. AC vuông góc với BC. Tính AB`,
    { by: /(?<!\p{L})ê[- ]?ke(?!\p{L})/iu },
  ),
  // What of a shadow doesn't lie on the ground climbs a wall.
  picture(
    "shadow up a wall, and another one",
    "AB high post #1; BD far shadow #1; CD high rest|shadow|wall|end; FG high post|person #2; GH far shadow #2",
    `${stands("AB", "CD", "FG")}D nằm giữa B và G. H thuộc mặt đất. G nằm giữa D và H. Nối AC. Nối FH. AC // FH. Tính AB`,
    { by: SHADOW_BESIDE },
  ),
  picture(
    "shadow up a wall",
    "AB high post; BD far|apart .*wall|shadow; CD high rest|shadow|wall|end; ACE tilt",
    `${stands("AB", "CD")}Nối AC. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính AB`,
    { by: SHADOW_UP },
  ),
  picture(
    "two like posts",
    `AB high post; CD high post; BD far|apart|wide; CMD tilt; AMB tilt; M at ${ON_GROUND}`,
    `${stands("AB", "CD")}AB = CD. M nằm giữa B và D. Nối AM. Nối CM. Tính BD`,
  ),
  picture(
    "two posts",
    "AB high post|wall|end|foot; CD high post|wall|end; BD far|apart|wide; AC long",
    `${stands("AB", "CD")}Nối AC. Tính BD`,
    { twins: "AC BD" },
  ),
  picture(
    "two shadows",
    "AB high post|wall|person #1; BC far shadow #1; DE high post|wall|person #2; EF far shadow #2",
    `${stands("AB", "DE")}C thuộc mặt đất. F thuộc mặt đất. [C là trung điểm của BE. C nằm giữa B và F. ]Nối AC. Nối DF. AC // DF. Tính AB, DE`,
    { twins: "AD BE CF" },
  ),
  // A lamp, and who stands in its light
  picture(
    "lamp",
    `AB high post(?! cọc| gậy); CD high person|${STICK}; BD far; DE far shadow; E at shadow`,
    `${stands("AB", "CD")}E thuộc mặt đất. Nối AE. A, C, E thẳng hàng. Tính BE`,
  ),
  // A ladder that just clears a fence
  picture(
    "over a fence",
    "AB high wall|post; CD high post hàng; BD far|apart; DE far",
    `${stands("AB", "CD")}E thuộc mặt đất. Nối AE. A, C, E thẳng hàng. Tính BE`,
    { by: /thang(?!\p{L})[^.]* (?:qua|chạm|gác)(?: \p{Ll}+){0,2} (?:hàng rào|tường rào|bờ rào)/u },
  ),
  // A ladder whose foot or top moves on
  picture(
    "foot slides",
    "AC long; BC far; CD go|long|far|apart; AB high wall",
    `${stands("AB")}D thuộc mặt đất. C thuộc mặt đất. C nằm giữa B và D. E thuộc đoạn AB. ED = AC. Nối AC. Nối ED. Tính AE`,
    {
      by: /chân thang[^.]* (?:trượt|kéo|dịch|dời)[^.]* (?:ra|xa)(?!\p{L})[^.]*\d|(?:kéo|dịch|dời) chân thang[^.]* (?:ra|xa)(?!\p{L})[^.]*\d/u,
    },
  ),
  picture(
    "top slides",
    "AC long; BC far; AE go|long|high; AB high wall",
    `${stands("AB")}D thuộc mặt đất. C thuộc mặt đất. C nằm giữa B và D. E thuộc đoạn AB. ED = AC. Nối AC. Nối ED. Tính CD`,
    { by: /(?:(?:đầu|đỉnh)(?: trên)?(?: của)? thang|đầu trên)[^.]* (?:trượt|tụt)[^.]* xuống[^.]*\d/iu },
  ),
  picture(
    "between walls",
    "AB high wall; BC apart|far|wide; AC long; ACB tilt",
    `${stands("AB", "DC")}AB = DC. Nối AC. Tính BC`,
    {
      by: /hai (?:bức )?tường[^.]* (?:song song|đối diện|cách nhau).* (?:thang|thanh|ván|gậy|sào)(?!\p{L})/iu,
    },
  ),
  // What is near hides what is far, and a picture grows with its distance.
  picture(
    "sight",
    "OB far (?!-post (?!đèn|nến)); AB high|long|wide|diameter; OD far; CD high|long|wide|diameter",
    `${stands("AB", "CD")}O thuộc mặt đất. B nằm giữa O và D. Nối OC. O, A, C thẳng hàng. Tính OD`,
    {
      by: /che (?:vừa |khuất |kín |lấp )*(?:khít|khuất|kín|lấp)|máy chiếu[^.]* (?:hình|ảnh)|bóng của [^.?]* (?:trên|lên) (?:màn|phông)/iu,
    },
  ),
  ...["over a stick", "sight"].map((of) =>
    picture(
      of,
      `AB high post(?! cọc| gậy); CD high ${STICK}; EF high person; BD far (?!person).*post.*post; DF far|go (?!post.*post).*${STICK}; BF far`,
      `${stands("AB", "CD", "EF")}D nằm giữa B và F. Nối AE. A, C, E thẳng hàng. Tính BF`,
    ),
  ),
  // A box with a small hole, in which all stands on its head
  picture(
    "hole",
    "AB high|long; OB far; OD far|long|wide; CD high|long",
    "AB thẳng đứng. A nằm phía trên B. BD nằm ngang. O nằm giữa B và D. CD thẳng đứng. D nằm phía trên C. O nằm giữa A và C. Nối BD. Nối AC. Tính CD",
    { by: /lỗ (?:nhỏ|kim)|(?:hộp|buồng) tối/iu },
  ),
  // Light leaves a mirror as steeply as it came.
  picture(
    "ray and mirror",
    "AIB apex; AIM between|tilt; AI long; BI long; I at spot",
    "MN nằm ngang. I là trung điểm của MN. Nối AI. Nối BI. góc AIM = góc BIN. A và B nằm cùng phía đối với MN. IA = IB. Tính góc AIB",
    {
      by: /(?:tia (?:sáng|tới|la[sz]er?|nắng)|chùm sáng)(?!\p{L}).*gương|gương.*tia (?:sáng|tới|phản xạ)/iu,
      twins: "AB MN BM",
    },
  ),
  picture(
    "mirror",
    "AB high post; CD high person; BG far .*post; DG far|go (?!.*post); BD apart|wide; G at spot gương",
    `${stands("AB", "CD")}G nằm giữa B và D. Nối AG. Nối CG. góc AGB = góc CGD. Tính BD`,
    { by: /gương|vũng nước/u },
  ),
  picture(
    "broken",
    "CB high rest; CBCD high|long post; CD long; CDB tilt; BD far; D at top",
    `${stands("CB")}D thuộc mặt đất. Nối CD. Tính BD`,
    { by: /(?<!\p{L})gãy(?!\p{L})/u },
  ),
  // What stands in water and is neither bent nor blown away
  picture(
    "pole in water",
    "AR high|long post; AS long|high; SR high deep",
    "AR thẳng đứng. A nằm phía trên R. S thuộc đoạn AR. SB nằm ngang. SB = SR. Tính SR",
    {
      by: /^(?!.*(?:gió|nghiêng|cách (?:chỗ|vị trí|nơi|gốc))).*(?:cột|cọc|sào|gậy|cây)(?!\p{L}).*nhô (?:lên|ra)/su,
    },
  ),
  // What stands in water, sticks out of it, and is blown down to its surface
  picture(
    "reed",
    "AS long|high; SB far; SR high deep",
    "RB = RA. S thuộc đoạn AR. SB nằm ngang. AR thẳng đứng. A nằm phía trên R. Nối RB. Tính SR",
    { by: /nhô (?:lên|ra)? ?(?:(?:khỏi|trên) )?mặt/u },
  ),
  // A rope that is tied below the top
  picture(
    "tied below the top",
    "AB high post|top; MB high; AM below; MC long; BC far; MCB tilt",
    `${stands("AB")}M thuộc đoạn AB. C thuộc mặt đất. Nối MC. Tính BC`,
    {
      by: /(?:dây|cáp)(?!\p{L})[^.]* (?:từ|vào|tại|ở) (?:một )?(?:điểm|vị trí|chỗ)[^.]* (?:trên (?:thân|cột|cây)|cách (?:đỉnh|ngọn))(?!\p{L})/u,
    },
  ),
  // Whatever turns about its end, or opens there
  picture(
    "hinge",
    "AB long|wide|high; BAC between|tilt|turned|apex; BC apart|far",
    "AC = AB. Nối AB. Nối AC. Nối BC. Tính BC",
    {
      by: /(?:cửa(?! sổ)|cổng|com-?pa|kéo|quạt|sách|vở|laptop)(?!\p{L})[^.]{0,60}(?:quay|mở|xoè|xòe|gập)(?!\p{L}).{0,60}góc|(?:quay|mở|xoè|xòe) [^.]{0,20}(?:cửa|cổng|com-?pa|kéo|quạt|sách)(?!\p{L})[^.]{0,60}góc/iu,
      twins: "BC",
    },
  ),
  picture(
    "swing",
    "AB long|high; AC long; BAC between",
    "AC = AB. A nằm phía trên B. BC nằm ngang. Nối AB. Nối AC. Tính BC",
    {
      by: /(?:lắc|đu|dao động)[^.]*(?:hai vị trí|từ vị trí \p{L}* ?đến|qua lại|(?:mỗi|hai) (?:phía|bên))/iu,
      twins: "BC",
    },
  ),
  // As far to one side as to the other
  picture(
    "swing",
    "AB long|high; ABH tilt; BC far|apart",
    "Cho tam giác ABC cân tại A. BC nằm ngang. Kẻ đường cao AH. A nằm phía trên H. Tính BC",
    { twins: "BC" },
  ),
  picture(
    "pendulum",
    "AB long; AC long; ACH tilt; AC at way; BAC at angle; B at rider|spot; C at rider|spot; CH drop; HB drop",
    "AC = AB. A nằm phía trên B. AB thẳng đứng. Nối AC. H thuộc đoạn AB. Nối CH. CH nằm ngang. Tính BH",
    { by: /(?:con|quả) lắc|xích đu/iu },
  ),
  picture(
    "pendulum",
    "AB long|high; ACH tilt; BK high; AC at way; BAC at angle",
    `${stands("BK")}AC = AB. A nằm phía trên B. AB thẳng đứng. Nối AC. H thuộc đoạn AB. Nối CH. CH nằm ngang. Tính BH`,
  ),
  // Whoever rides on a wheel
  picture(
    "wheel",
    "OA radius|long; OH high centre|round; AH high foot; O at centre",
    `${stands("OH")}Cho đường tròn tâm O. A thuộc đường tròn (O). OA thẳng đứng. O nằm phía trên A. Tính OH`,
    { by: /(?:đu|vòng) quay|guồng nước|bánh xe nước/iu },
  ),
  picture(
    "wheel",
    "OA radius|long; AOC turned; O at centre; A at foot; C at rider|person",
    "Cho đường tròn tâm O. A thuộc đường tròn (O). C thuộc đường tròn (O). OA thẳng đứng. O nằm phía trên A. Nối OC. Tính OC",
  ),
  picture(
    "wheel",
    "OA radius|long; AH high foot|rest; OH high centre|round; AOC turned; O at centre; A at foot; C at rider|person",
    `${stands("OH")}Cho đường tròn tâm O. A thuộc đường tròn (O). C thuộc đường tròn (O). OA thẳng đứng. O nằm phía trên A. Nối OC. Tính OC`,
    { by: /(?:đu|vòng) quay|guồng nước|bánh xe nước/iu },
  ),
  picture(
    "wheel on a step",
    "OA radius; DE high post; AE far",
    `${stands("DE")}Cho đường tròn tâm O. A thuộc đường tròn (O). A thuộc mặt đất. OA thẳng đứng. O nằm phía trên A. D thuộc đường tròn (O). Nối OD. Tính AE`,
    { by: /bánh(?: xe)?(?!\p{L})[^.]* (?:bậc|gờ|thềm|bục)(?!\p{L})/iu },
  ),
  // "từ A lên B" tells by itself which of them is above.
  picture("up, then level", "AB high|go; AC far|go", `${stands("AB")}AC nằm ngang. Nối BC. Tính BC`, {
    by: /^(?!.* lên (?:điểm |vị trí )?[A-Z](?!\p{L})).*(?:thẳng đứng|lên cao)[^.]* (?:rồi|sau đó)[^.]* (?:bay|đi|bò) ngang(?!\p{L})/u,
  }),
  // "dốc dài 120 m nghiêng 6°, tiếp theo là đoạn dốc dài 80 m nghiêng 10°"
  picture(
    "a slope, then another",
    "AB long|go; BAH tilt .*; BC long|go; CBE tilt .*; CK high",
    `${stands("BH", "CK")}A thuộc mặt đất. H nằm giữa A và K. Nối AB. Nối BC. E thuộc đoạn CK. BE nằm ngang. Tính CK`,
    {
      by: /dốc(?!\p{L})(?!.*(?:xuống|bằng phẳng|nằm ngang|đoạn bằng)).{0,80}(?:rồi|sau đó|tiếp theo|tiếp đến)[^.]{0,40} dốc(?!\p{L})/u,
    },
  ),
  // "đoạn dốc lên dài 60 m, nghiêng 6°, sau đó là đoạn bằng dài 40 m"
  picture(
    "a slope, then level",
    "AC long|go; ACB tilt; AD long|go|far; AB high",
    `${stands("AB")}C thuộc mặt đất. C nằm bên trái B. Nối AC. AD nằm ngang. D nằm bên phải A. Tính AB`,
    { by: /dốc(?!\p{L}).*(?:rồi|sau đó|tiếp theo)[^.]* đoạn (?:đường )?(?:bằng|nằm ngang)(?!\p{L})/u },
  ),
  picture(
    "uphill and down",
    "BA long; BC long; BAC tilt .*; BCA tilt .*; AC far|apart|long; BH high",
    "Cho tam giác ABC. AC nằm ngang. Kẻ đường cao BH. B nằm phía trên H. Tính BH",
    {
      by: /lên (?:\p{Ll}+ ){0,3}(?:dốc|đồi|đèo|núi)(?!\p{L}).*(?<!\p{L})(?:xuống|đổ) (?:\p{Ll}+ ){0,3}(?:dốc|phía bên kia|bên kia|đồi|đèo)(?!\p{L})/u,
    },
  ),
  // What hangs on two ropes
  picture(
    "hanging",
    "AB long; ABC tilt; BC far|apart|wide; AH far|high|deep; BAC apex|between",
    "Cho tam giác ABC cân tại A. BC nằm ngang. Kẻ đường cao AH. H nằm phía trên A. Tính AH",
    { by: /treo[^.]* hai (?:sợi )?(?:dây|cáp|xích)(?!\p{L})[^.]* bằng nhau/u, twins: "BC" },
  ),
  picture(
    "over a nail",
    "ABAC long; BC apart|far|wide; AH far|high",
    "Cho hình chữ nhật BCDE. CD = 0,7BC. Cho tam giác ABC cân tại A. BC nằm ngang. B nằm phía trên E. Kẻ đường cao AH. A nằm phía trên H. Tính AH",
    { by: /dây(?!\p{L})[^.]{0,60}treo[^.]{0,60} (?:đinh|móc)(?!\p{L})/u, twins: "BC" },
  ),
  picture(
    "gable",
    "AB long; ABC tilt; HB far .*-.*post; BC far|apart|wide; AH high post|wall|top; BAC apex|between",
    "Cho tam giác ABC cân tại A. BC nằm ngang. Kẻ đường cao AH. A nằm phía trên H. Tính AH",
    {
      by: new RegExp(
        onOneLine(String.raw`
          tam giác(?: [A-Z]{3})? cân
          |chữ A(?!\p{L})
          |kim tự tháp
          |hai mái
          |mỗi mái
          |hai (?:sợi )?dây(?: cáp| thép)?(?: (?:có )?(?:(?:độ|chiều) )?dài)? bằng nhau
          |hai (?:sợi )?(?:dây|cáp)(?!\p{L})[^.]* hai (?:phía|bên)(?!\p{L})[^.]* mỗi
        `),
        "u",
      ),
      twins: "BC",
    },
  ),
  picture(
    "seesaw",
    "AB long; MH high (?!end); AK high end; ABH tilt; M at middle",
    `${stands("AK", "MH")}B thuộc mặt đất. Nối AB. M là trung điểm của AB. Tính AK`,
    { by: /bập bênh|(?:ở )?chính giữa thanh/u },
  ),
  // From one bank to the other, at an angle to them
  picture(
    "across a river",
    "AC go|long; ACH bank; HAC drift; AH across|wide|apart|far .*-bank; HC far|along",
    "Cho tam giác AHC vuông tại H. Vẽ đường thẳng b đi qua H và C. Qua A vẽ đường thẳng a song song với HC. Tính AH",
    {
      by: new RegExp(
        onOneLine(String.raw`
          ^(?!.*(?<!\p{L})[A-Z](?!\p{Ll}))(?=.*(?<!\p{L})(?:sông|kênh|suối|mương|ao)(?!\p{L})).*(?:
              (?:tạo|hợp)[^.]* bờ(?!\p{L})
              |cách (?:điểm|nơi|chỗ|bến) (?:dự định|dự kiến|đối diện)
              |(?:lệch|xiên)[^.]* so với
              |(?:vuông góc với|sang) [^.]{0,80} (?:lệch|xiên|chếch)(?!\p{L})[^.\d]{0,30}\d+ ?°
              |dọc (?:theo )?bờ[^.]* góc(?!\p{L})
            )
        `),
        "su",
      ),
    },
  ),
  // A plane that flies on at its height
  picture(
    "level flight",
    "AB high air; AC go|apart|far; CED tilt; AEB tilt; E at person|spot",
    `${stands("AB", "CD")}AC nằm ngang. E thuộc mặt đất. D nằm giữa B và E. Nối AE. Nối CE. Tính BE`,
    { by: /bay (?:theo (?:phương|đường) )?(?:nằm )?ngang|(?:bay|cùng) [^.]{0,12}độ cao không đổi/u },
  ),
  // "mép dưới màn hình ngang tầm mắt"
  picture(
    "level with one's eyes",
    "AB high; CB far; ACB between|tilt; C at person|eye",
    "AB thẳng đứng. A nằm phía trên B. CB nằm ngang. Nối AC. Tính CB",
    { by: /(?:mép dưới|chân)(?: \p{Ll}+){0,4} ngang (?:với )?(?:tầm )?mắt/u },
  ),
  picture(
    "painting",
    "AB high post|wall|land|spot; BK high end|foot|wall|rim; CD high person; DK far; C at person|eye",
    `${stands("BK", "CD")}B nằm giữa A và K. Nối AC. Nối BC. Tính DK`,
    {
      by: /góc nhìn[^.]*(?:tranh|bảng|màn hình|biển)|(?:tranh|bảng|màn (?:hình|chiếu)|biển (?:báo|quảng cáo))(?!\p{L}).*góc nhìn(?! (?:lên|xuống))|mép dưới[^.]* cao hơn (?:tầm )?mắt/u,
    },
  ),
  picture(
    "painting",
    "AB high post|wall|land|spot; BH high above; CH far; CH drop; C at person|eye",
    "AH thẳng đứng. A nằm phía trên H. B nằm giữa A và H. CH nằm ngang. Nối AC. Nối BC. Tính CH",
  ),
  picture(
    "painting",
    "AH high; BH high; CH far; C at person|eye",
    "AH thẳng đứng. A nằm phía trên H. B nằm giữa A và H. CH nằm ngang. Nối AC. Nối BC. Tính CH",
  ),
];
