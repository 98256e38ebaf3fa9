/**
 * Pyramids that no statement calls so: a polygon and a point outside its plane ("Cho hình vuông ABCD và điểm
 * S không thuộc (ABCD)"), a point on the perpendicular at a vertex.
 */
import { POINT, splitPointLabels } from "../text/labels";
import { about, anyCase, cap, first, gap, named, phrase, WORD_END } from "../text/phrase";
import {
  NOT_IN_PLANE_PATTERN,
  PLANE_LETTER_PATTERN,
  PLANE_POLYGON_RE,
  PLANE_WORD_PATTERN,
  POINT_INTRO_PATTERN,
  POINT_NOT_IN_PLANE_RE,
  POINT_OUTSIDE_POLYGON_PLANE_RE,
  POLYGON_IN_PLANE_RE,
  POLYGON_NOUN_PATTERN,
} from "./patterns";

const ROUND_BODY = anyCase`(?:hình|khối)~(?:nón|trụ)`;
const PLANE = `(?:${PLANE_WORD_PATTERN}~)?`;
const OUTSIDE = `${POINT_INTRO_PATTERN}${NOT_IN_PLANE_PATTERN}~` as const;

// ---------------------------------------------------------------------------------------------------------------
// A point not in the plane

const OUTSIDE_NAMED = about`${OUTSIDE}${PLANE}\(~$1~\)`;

const GIVEN_POLYGON = phrase`(?:${cap("cho")}|${cap("xét")}|${cap("một")}) (?:một )?${POLYGON_NOUN_PATTERN} ${named("labels", `(?:${POINT()}){3,6}`)}(?:${gap(70, ".;")}(?:(?:nằm )?trong )?${PLANE}\(~${named("plane", PLANE_LETTER_PATTERN)}~\))?`;
const OUTSIDE_THAT = about`${OUTSIDE}(?:${PLANE}\(~(?:$1|$2)~\)|${PLANE_WORD_PATTERN} (?:đó|chứa nó))`;

const THREE_POINTS = phrase`(?:${cap("cho")}|${cap("xét")}) (?:ba|3) điểm ${named("labels", "[A-Z]~,~[A-Z]~(?:,|và)~[A-Z]")}${WORD_END} không thẳng hàng${gap(75, ".;")}(?:điểm|đỉnh) ${named("apex", "[A-Z]")}${WORD_END}~${NOT_IN_PLANE_PATTERN}~${PLANE}(?:đó|\([A-Z]{3}\))`;

export function parseApexOutsidePlane(
  text: string,
): { readonly apex: string; readonly baseLabels: readonly string[] } | null {
  if (ROUND_BODY.test(text)) return null;
  const [inPlane, given] = [first(POLYGON_IN_PLANE_RE, text), first(GIVEN_POLYGON, text)];
  const told = [
    // "Trong mặt phẳng (P) cho tứ giác ABCD. S là một điểm không thuộc (P)"
    inPlane && { ...inPlane, apex: first(OUTSIDE_NAMED(inPlane.plane), text)?.apex },
    // "Cho điểm S nằm ngoài mặt phẳng chứa tam giác ABC"
    first(POINT_OUTSIDE_POLYGON_PLANE_RE, text),
    // "điểm S không thuộc (ABCD)"
    first(POINT_NOT_IN_PLANE_RE, text),
    // "Cho tam giác ABC và điểm S nằm ngoài mặt phẳng đó"
    given && { ...given, apex: first(OUTSIDE_THAT(given.labels, given.plane || given.labels), text)?.apex },
    // "Cho ba điểm A, B, C không thẳng hàng và điểm D không thuộc mặt phẳng đó"
    first(THREE_POINTS, text),
  ];
  for (const { apex, labels = "" } of told.flatMap((one) => one ?? [])) {
    const baseLabels = splitPointLabels(labels);
    const isPyramid = baseLabels.length >= 3 && new Set([apex, ...baseLabels]).size > baseLabels.length;
    if (apex && isPyramid) return { apex, baseLabels };
  }
  return null;
}

// ---------------------------------------------------------------------------------------------------------------
// A point on the perpendicular

interface Perpendicular {
  readonly apex: string;
  readonly footLabel?: string;
}

const OWN_PLANE = about`(?:${cap("trong")}|${cap("trên")}) ${PLANE}\(~${named("plane", PLANE_LETTER_PATTERN)}~\)${gap(35, ".;")}$1|$1${gap(35, ".;")}(?:nằm trong|thuộc) ${PLANE}\(~${named("plane", PLANE_LETTER_PATTERN)}~\)`;

/** "vuông góc với (ABCD)", "⊥ (P)", "vuông góc với đáy" */
const ON_BASE = `(?:vuông góc|⊥)~(?:với )?(?:${PLANE}\\(~(?:$1|$2)~\\)|(?:mặt~phẳng )?đáy|mặt~phẳng đó)`;
const TAKEN = `lấy (?:điểm )?${named("A", "[A-Z]")}(?![\\p{L}'′])` as const;

/** "Trên đường thẳng (d) vuông góc với (ABC) tại A lấy điểm S" */
const POINT_ON_PERPENDICULAR = about`(?:${cap("trên")}|${cap("từ")}) đường thẳng (?:\(?[a-zΔ]['′]?\)? )?(?:(?:đi )?qua ${named("F", "[A-Z]")}~(?:(?:,|và)~)?${ON_BASE}|${ON_BASE} tại ${named("F", "[A-Z]")})${gap(55, ".;")}${TAKEN}`;

/** "Trên tia Ax vuông góc với (ABC) lấy điểm S" */
const POINT_ON_RAY = about`${cap("trên")} (?:tia|(?:nửa )?đường thẳng) ${named("F", "[A-Z]")}[a-z] ${ON_BASE}${gap(55, ".;")}${TAKEN}`;

const PERPENDICULAR_LEAD = [
  `(?:${cap("vẽ")})`,
  `(?:${cap("lấy")}|${cap("gọi")}|${cap("chọn")}) (?:điểm )?[A-Z] (?:sao cho|để|với)`,
  `${cap("biết")}(?!(?: rằng)?[^.;]{0,20}?(?:[Cc]hứng|CMR))`,
  `(?:^|[.;])~(?:${cap("có")})?`,
].join("|");

/** "Biết SA ⊥ (ABCD)" */
const PERPENDICULAR_SEGMENT = about`(?:${PERPENDICULAR_LEAD})~(?:(?:${cap("đoạn")}|${cap("đường")}|${cap("cạnh")})(?: thẳng)? )?${named("X", "[A-Z]")}${named("Y", "[A-Z]")}${gap(45, ".;A-Z")}${ON_BASE}`;

const EQUAL_SIDES = "(?:(?:đều|vuông cân|cân) )?";
/** "và tam giác đều SAB nằm trong mặt phẳng vuông góc với đáy" */
const UPRIGHT_TRIANGLE = about`(?:và|,|\.)~(?:(?:${cap("cho")}|${cap("biết")}|${cap("xét")}) )?(?:tam giác |[Δ∆]~)${EQUAL_SIDES}${named("triangle", "[A-Z]{3}")}(?: (?:đều|vuông cân|cân))?${gap(45, ".;")}nằm trong (?:hai mặt phẳng (?:vuông góc|⊥)(?: với nhau)?|mặt phẳng ${ON_BASE})`;

const LINE_NAME = `${named("line", "[a-zΔ]['′]?")}(?!\\p{L})` as const;
const NAMED_PERPENDICULAR = about`(?:(?:(?:${cap("vẽ")}) )?${cap("đường")} thẳng ${LINE_NAME}|(?:${cap("vẽ")}) tia ${named("line", "[A-Z][a-z]")}${WORD_END}) (?:(?:đi )?qua (?:điểm )?${named("F", "[A-Z]")}~(?:(?:,|và)~)?${ON_BASE}|${ON_BASE}(?: tại ${named("F", "[A-Z]")})?)`;
const POINT_ON_LINE = about`^[^]{0,80}?${cap("trên")} (?:(?:đường thẳng|tia) )?$1~(?:,~)?(?:ta )?lấy (?:điểm )?${named("A", "[A-Z]")}(?![\p{L}'′])(?: (?:sao cho|thỏa mãn)[^.;]*)?`;

const PERPENDICULAR_FORMS: readonly ((
  text: string,
  labels: string,
  plane: string,
) => Perpendicular | null)[] = [
  (text, labels, plane) => {
    const found =
      first(POINT_ON_PERPENDICULAR(labels, plane), text) ?? first(POINT_ON_RAY(labels, plane), text);
    if (!found || labels.includes(found.A)) return null;
    return { apex: found.A, footLabel: found.F };
  },
  (text, labels, plane) => {
    const found = first(PERPENDICULAR_SEGMENT(labels, plane), text);
    if (!found) return null;
    const [apex, footLabel] = labels.includes(found.X) ? [found.Y, found.X] : [found.X, found.Y];
    return labels.includes(apex) || apex === footLabel ? null : { apex, footLabel };
  },
  (text, labels, plane) => {
    const found = first(UPRIGHT_TRIANGLE(labels, plane), text);
    const corners = [...(found?.triangle ?? "")];
    const [a, b, ...more] = corners.filter((label) => labels.includes(label));
    const apex = corners.find((label) => !labels.includes(label));
    if (!found || !apex || !a || !b || more.length > 0) return null;
    return { apex };
  },
  (text, labels, plane) => {
    const line = first(NAMED_PERPENDICULAR(labels, plane), text);
    const point = line && first(POINT_ON_LINE(line.line), text.slice(line.end));
    if (!point) return null;
    const footLabel = line.F || line.line.charAt(0);
    if (!labels.includes(footLabel) || labels.includes(point.A)) return null;
    return { apex: point.A, footLabel };
  },
];

export function parsePolygonWithPerpendicular(
  text: string,
): (Perpendicular & { readonly baseLabels: readonly string[] }) | null {
  const polygon = ROUND_BODY.test(text) ? undefined : first(PLANE_POLYGON_RE, text);
  if (!polygon) return null;
  const { labels } = polygon;
  const plane = first(OWN_PLANE(labels), text)?.plane ?? labels;
  for (const read of PERPENDICULAR_FORMS) {
    const found = read(text, labels, plane);
    if (found) return { ...found, baseLabels: [...labels] };
  }
  return null;
}
