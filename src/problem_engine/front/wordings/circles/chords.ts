/** Chords, diameters and radii. */
import { CAPITALS_END, NAME_START, PAIR } from "../../../text/labels";
import { cap, named, opt, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, ANY, SIDE_WORD, SIZE, SOME_CIRCLE } from "./words";

export const CHORDS: readonly Repair[] = [
  repair(
    "hai dây song song AB = 8 cm và CD = 6 cm → hai dây AB và CD song song, AB = 8 cm, CD = 6 cm",
    phrase`(?<=hai dây (?:cung )?)${named("how", "song~song|bằng nhau|vuông~góc")} ${PAIR("one")}~=~${named("first", SIZE)}${AND}${PAIR("other")}~=~${named("second", SIZE)}`,
    ({ how, one, first, other, second }) =>
      `${one} và ${other} ${how}, ${one} = ${first}, ${other} = ${second}`,
  ),
  repair(
    "Dây AB song song và bằng dây CD → Hai dây AB và CD song song, AB = CD",
    phrase`${cap("dây")} ${PAIR("one")} song~song (?:với dây ${PAIR("again")} )?và bằng ${opt("dây")}${PAIR("other")}${CAPITALS_END}`,
    ({ one, again, other, text }) =>
      again && again !== other ? text : `Hai dây ${one} và ${other} song song, ${one} = ${other}`,
  ),
  repair(
    "dây CD không song song với AB → dây CD",
    phrase`(?<=[Dd]ây (?:cung )?[A-Z]{2}),? không (?:song~song|vuông~góc)(?: với)? ${SIDE_WORD}[A-Z]{2}${CAPITALS_END}`,
    "",
  ),
  repair(
    "Bán kính OA vuông góc với bán kính OB → Hai bán kính OA và OB vuông góc với nhau",
    phrase`${cap("bán")}~kính ${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~bán~kính ${PAIR("other")}${CAPITALS_END}`,
    ({ one, other }) => `Hai bán kính ${one} và ${other} vuông góc với nhau`,
  ),
  repair(
    "hai bán kính OA ⊥ OB → hai bán kính OA và OB vuông góc với nhau",
    phrase`(?<=[Hh]ai bán~kính )${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("other")}${CAPITALS_END}`,
    ({ one, other }) => `${one} và ${other} vuông góc với nhau`,
  ),
  repair(
    "Đường kính đi qua H là MN → Kẻ đường kính MN đi qua H",
    phrase`${cap("đường")}~kính ${named("through", "(?:đi )?qua [A-Z]")} là ${PAIR("ends")}${CAPITALS_END}`,
    ({ through, ends }) => `Kẻ đường kính ${ends} ${through}`,
  ),
  repair(
    "dây AB có độ dài bằng 8 cm → dây AB = 8 cm",
    phrase`(?<=dây (?:cung )?[A-Z]{2}) ${opt("có")}(?:độ )?dài ${opt("là|bằng")}(?=\d|R${WORD_END})`,
    " = ",
  ),
  repair(
    "(O) đường kính AB. CD là một đường kính bất kì của (O) → (O) đường kính AB. Vẽ đường kính CD",
    phrase`(?<=đường~kính [^]{2,200}[.;] )(?:[Gg]ọi )?${PAIR("ends")} là ${opt("một")}đường~kính(?: (?:${ANY}|khác|bất kỳ|khác nữa)){0,2}(?: (?:của|trong) ${SOME_CIRCLE})?(?:~\\([A-Z]{2} (?:khác|không trùng(?: với)?) [A-Z]{2}\\))?(?=~[.;,]|~$)`,
    ({ ends }) => `Vẽ đường kính ${ends}`,
  ),
  repair(
    "DE là dây cung của (O) vuông góc với AB → dây DE của (O) vuông góc với AB",
    phrase`(?<!(?<!kính )[A-Z]{2}${AND})${NAME_START}${PAIR("chord")} là ${opt("một")}dây(?: cung)?(?=(?: của ${SOME_CIRCLE})? (?:vuông~góc|song~song|tiếp~xúc|⊥|//|(?:đi )?qua) )`,
    ({ chord }) => `dây ${chord}`,
  ),
  repair(
    "Dây AB của (O) là tiếp tuyến của (I) tại H → Dây AB của (O) tiếp xúc với (I) tại H",
    phrase`${named("chord", `${cap("dây")}(?: cung)? [A-Z]{2} của [^.;,]{1,30}`)} là ${opt("một")}tiếp~tuyến (?:của|với)(?= [^.;,]{1,30} (?:tại|ở) )`,
    ({ chord }) => `${chord} tiếp xúc với`,
  ),
];
