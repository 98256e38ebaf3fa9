/** "Góc A1" is the first angle at A, unless some point is called A1. */
import { ANGLE_NUMBERS } from "../../text/labels";
import { all, named, phrase, rewrite } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const NAME = `${named("point", "[A-Z]")}${named("number", "[1-4₁-₄]")}(?![\\p{L}\\d'′])` as const;
const ANGLE = phrase`(?:[Gg]óc|∠|,|và|=|[-+])~${NAME}`;
const TOLD = phrase`(?:[Gg]óc|∠)~${NAME}`;
const IN_LIST = phrase`(?<![\p{L}\d'′])${NAME}`;
/** "Â1", "B̂2" */
const HATTED = /(?<!\p{L})(?:([ÂÊÔ])|([A-Z])\u0302)(?=[1-4₁-₄](?!\d))/gu;
/** "c cắt a tại A, một góc đỉnh A bằng 55°": any of the four */
const ANY = phrase`một góc (?:(?:ở|tại|có) )?(?:đỉnh )?${named("point", "[A-Z]")}(?= (?:bằng|là|có số đo)|~=)`;
const HAS_CORNERS = /(?<!\p{L})(?:giác|hình (?!vẽ|bên))/iu;
const numberOf = (text: string): number => (/\d/.test(text) ? Number(text) : text.charCodeAt(0) - 0x2080);

export const NUMBERED_ANGLES: Repair = {
  example: "a cắt b tại A, góc A1 = 60°, tính góc A2, A3 → a cắt b tại A, góc A① = 60°, tính góc A②, A③",
  apply(typed) {
    const text = (
      HAS_CORNERS.test(typed) ? typed : rewrite(typed, ANY, ({ point }) => `góc ${point}1`)
    ).replace(
      HATTED,
      (_, hatted?: string, letter = "") => `góc ${letter || hatted!.normalize("NFD").charAt(0)}`,
    );
    if (!TOLD.test(text)) return text;
    const isAngle = ({ at }: { readonly at: number }) =>
      all(ANGLE, text).some((one) => one.at < at && at < one.end);
    const found = all(IN_LIST, text);
    // "tam giác A1B1C1", "điểm A1"
    const isOther = found.some((one) => !isAngle(one));
    const isPoint = (point: string) => new RegExp(`${point}(?![\\p{Ll}\\d'′])`, "u").test(text);
    return isOther || !found.every(({ point }) => isPoint(point))
      ? text
      : rewrite(text, IN_LIST, ({ point, number }) => `${point}${ANGLE_NUMBERS[numberOf(number) - 1]}`);
  },
};
