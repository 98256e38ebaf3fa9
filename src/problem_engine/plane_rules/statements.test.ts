/** Whole statements about lines and points, each with facts that follow from it by mathematics alone. */
import { expect, it } from "vitest";
import { readTyped } from "../front/typed";
import { readFacts } from "../plane_facts/stated-facts";
import { generateFigure2d } from "../plane_figure/pipeline";
import { Resolver2d } from "../plane_model/resolver";

/**
 * The sides differ on purpose for the facts: with AB = AC the altitude, bisector and median from A
 * would be one line, and a figure that mixed them up would still pass. As AB < AC, the
 * perpendicular bisector of BC also meets the side AC between its ends, as the rows on D with DB =
 * DC need. Being acute, the triangle has the feet of its altitudes inside its sides. The text ends
 * with a full stop, so a row goes on with a new sentence.
 */
const T = "Cho tam giác nhọn ABC (AB < AC).";
/**
 * Adds the midpoint to the same triangle, so what holds for its sides holds here too. A row can
 * then rely on MB = MC: the bisectors of the angles AMB and AMC divide AB and AC in the ratios AM
 * : MB and AM : MC, which are equal, and hence DE // BC.
 */
const M = `${T} Gọi M là trung điểm của BC.`;
/**
 * No lengths or angles are told, so a row's facts must follow from the parallel sides or from what
 * the row adds. A line through the centre, for instance, meets AB and CD equally far from it,
 * which gives OK = OH.
 */
const P = "Cho hình bình hành ABCD.";
/**
 * The bases are named, since without them it would be open which pair of sides is parallel. Their
 * lengths stay free, so facts such as IB = ID have to hold for whatever ratio the figure takes.
 */
const H = "Cho hình thang ABCD (AB // CD).";

// biome-ignore format: one line each
const STATEMENTS: readonly (readonly [statement: string, facts: string])[] = [
  [`${T} Lấy các điểm D, E sao cho B là trung điểm của AD, C là trung điểm của AE`, "DE = 2BC"],
  [`${T} Ở miền ngoài của tam giác vẽ các tam giác vuông cân ABE và ACF tại A`, "AE ⊥ AB, AF = AC, BF ⊥ CE"],
  [`${T} Vẽ ra phía ngoài tam giác các tam giác vuông cân ABE và ACF, vuông góc tại A`, "AE ⊥ AB, AF = AC, BF ⊥ CE"],
  ["Cho a // b. Đường thẳng c cắt a tại A, cắt b tại B. Tia phân giác của một góc tạo bởi c và a cắt b tại C. Biết góc ABC = 80°", "góc ACB = 50°, BA = BC"],
  ["Trên nửa mặt phẳng bờ AB vẽ hai tia Ax, By vuông góc với AB. Lấy C trên Ax, D trên By sao cho AC = BD", "AC ⊥ AB, CD // AB"],
  [`${H} Đường trung bình EF cắt BD ở I`, "IB = ID"],
  [`${T} AH, AD, AM lần lượt là đường cao, phân giác, trung tuyến`, "AH ⊥ BC, góc BAD = góc CAD, MB = MC"],
  [`${M} MD, ME lần lượt là phân giác của góc AMB, AMC`, "DE // BC"],
  [`${T} Gọi O, I lần lượt là tâm các đường tròn ngoại tiếp, nội tiếp tam giác`, "OA = OB = OC, góc BAI = góc CAI"],
  [`${T} Phân giác trong góc B và phân giác ngoài góc C cắt nhau tại K`, "góc BAC = 2 góc BKC"],
  [`${T} Gọi D là giao điểm của đường trung trực của BC và AC`, "DB = DC, AD // AC"],
  [`${T} Gọi D là điểm đối xứng của B qua phân giác góc A`, "AD = AB, AD // AC"],
  [`${M} Từ M kẻ đường thẳng vuông góc với tia phân giác của góc A, cắt tia này tại H, cắt AB, AC tại E, F`, "AE = AF, HE = HF"],
  [`${M} Gọi E, F là giao điểm của AM với đường thẳng qua B song song AC và đường thẳng qua C vuông góc với BC`, "BE = AC, FC ⊥ BC"],
  [`${M} Các đường thẳng qua M song song với AB, AC lần lượt cắt AC, AB tại E, F`, "BC = 2EF"],
  [`${M} Kẻ MN // AB cắt AC tại N`, "NA = NC"],
  [`${T} Trọng tâm G. Qua G vẽ đường thẳng EF // BC (E thuộc AB, F thuộc AC)`, "GE = GF, 3EF = 2BC"],
  [`${P} O là tâm hình bình hành. Qua O vẽ đường thẳng a cắt AD tại E, vẽ đường thẳng b cắt AB, CD tại K, H`, "OK = OH"],
  [`${T} Qua điểm D trên cạnh BC kẻ đường thẳng vuông góc với BC cắt tia đối của tia AB tại F`, "BA + AF = BF"],
  [`${T} Trên tia đối của tia AB lấy điểm D sao cho BD = 3AB`, "AD = 2AB"],
  [`${T} Trên tia đối của tia CB lấy điểm D sao cho góc CAD = 20°`, "BC + CD = BD, góc CAD = 20°"],
  [`${T} Vẽ tia Ax sao cho góc CAx = góc ACB. Trên tia Ax lấy điểm D sao cho AD = BC`, "AB // CD"],
  [`Cho tam giác ABC. Lấy điểm D sao cho AD = BC và AD // BC`, "AD = BC, AD // BC"],
  [`${T} Trên đường thẳng BC lấy điểm M nằm ngoài đoạn BC sao cho MC = 3MB`, "BC = 2MB"],
  [`${T} Vẽ hình bình hành ABDE (D thuộc BC)`, "BD + DC = BC, AE // BC"],
  [`${P} Các tia phân giác của các góc A, B, C, D cắt nhau tạo thành tứ giác EFGH`, "EF ⊥ FG, EG = FH"],
  ["Cho góc xOy, A thuộc Ox. Qua A vẽ đường thẳng song song với Oy cắt tia phân giác của góc xOy tại B", "AO = AB"],
  [`${T} Trên tia đối của tia BC lấy điểm D sao cho AD = AC`, "AD = AC, DB + BC = DC"],
  ["Cho đoạn thẳng BC. Vẽ các tia Bx, Cy sao cho góc CBx = 60°, góc BCy = 40°. Hai tia cắt nhau tại A", "góc BAC = 80°"],
  [`${T} Trên tia đối của tia BC lấy điểm D. Chứng minh AD > AB, DC = DB + BC`, "DB + BC = DC"],
  ["Cho (O) và điểm A nằm ngoài đường tròn, kẻ tiếp tuyến AB", "AB ⊥ OB"],
  [`${T} Kẻ AH ⊥ BC tại H, I là trung điểm của đường cao AH`, "IA = IH, AH ⊥ BC"],
  [`${T} Trên cạnh AC lấy điểm M cách đều hai điểm B và C`, "MB = MC"],
  [`${T} Trên tia phân giác của góc A lấy điểm D sao cho DB = DC`, "DB = DC, góc BAD = góc CAD"],
  ["Cho hình vuông ABCD. Lấy điểm E nằm trong hình vuông sao cho góc EDC = góc ECD = 15°", "EA = AB"],
  ["Cho góc mOn. Trên Om lấy A, trên On lấy B sao cho OA = OB. Điểm M nằm trong góc mOn", "OA = OB, góc AOM < góc AOB"],
  ["Trên hai nửa mặt phẳng đối nhau bờ chứa tia OA vẽ hai tia OB, OC sao cho góc AOB = 50°, góc AOC = 30°", "góc BOC = 80°"],
  [`${T} D là trung điểm của AC. Vẽ hình bình hành ABDE`, "DA = DC, AB // DE, AE // BD"],
  ["Cho hình thoi MNPQ tâm O. Vẽ hình chữ nhật NOPE. Gọi K là tâm của hình chữ nhật NOPE", "OM = OP, KN = KP, KO = KE"],
  [`${T} AH là đường cao. Vẽ hình vuông AHKE`, "AH = HK, AH ⊥ HK, AE = AH"],
  ["Cho hình vuông ABCD và hình vuông AEFG sao cho E thuộc AB, G thuộc AD", "AE = EF, AE ⊥ EF, AE = AG"],
  ["Cho tam giác vuông cân MNP có góc N = 90°", "MN = NP, MN ⊥ NP"],
  [`${T} Vẽ ra phía ngoài các tam giác vuông cân ABE và ACF có góc BAE = góc CAF = 90°`, "AE = AB, AE ⊥ AB, AF = AC"],
  [`${T} Kẻ các trung tuyến BM, CN. Gọi G là giao điểm của chúng`, "3GB = 2BM, 3GC = 2CN"],
  [`${T} Trên tia đối của tia AB lấy điểm D. Trên tia đối của tia AC lấy điểm E sao cho AD = AE`, "AD = AE"],
  ["Cho O nằm giữa A và B. Vẽ hai tia OC, OD sao cho góc AOC = 40°, góc BOD = 60°", "góc COD = 80°"],
  ["Cho góc xOy. Lấy A trên Ox, kẻ AB vuông góc với Oy tại B, kẻ BC ⊥ Ox tại C", "AB ⊥ OB, BC ⊥ OA"],
  ["Cho đoạn thẳng AB. Vẽ các tia Ax, By song song với nhau. Lấy C trên Ax, D trên By", "AC // BD"],
  ["Cho tứ giác MNPQ. Tia MN cắt tia QP tại E", "MN + NE = ME, QP + PE = QE"],
  [`${T} Xác định điểm D sao cho C là trung điểm của BD`, "CB = CD"],
  ["Cho tam giác ABC có tỉ số giữa hai cạnh AB và AC là 2 : 3, góc A = góc B + 20°", "3AB = 2AC, góc BAC − góc ABC = 20°"],
  ["Cho tam giác ABC có các góc A, B, C lần lượt bằng 40°, 60°, 80°", "góc ABC = 60°, góc ACB = 80°"],
  ["Cho tam giác ABC cân tại A có góc ở đỉnh gấp đôi góc ở đáy", "góc BAC = 90°"],
  ["Cho hình chữ nhật ABCD có chiều rộng bằng hai phần ba chiều dài", "3BC = 2AB"],
  [`${T} Kẻ BD, CE lần lượt vuông góc với AC, AB, chúng cắt nhau tại H`, "BH ⊥ AC, CH ⊥ AB"],
  [`${T} AD và CE là hai đường phân giác của tam giác, cắt nhau tại I`, "góc IAB = góc IAC, góc ICA = góc ICB"],
  [`${T} Hai đường trung tuyến từ B và C cắt nhau tại G. AG cắt BC tại M`, "MB = MC, AG = 2GM"],
  [`${T} Trên cạnh BC lấy điểm M sao cho góc BAM = 20° và điểm N sao cho góc CAN = 15°`, "góc BAM = 20°, góc CAN = 15°, BN + NC = BC"],
  [`${T} Qua mỗi đỉnh vẽ đường thẳng song song với cạnh đối diện, chúng đôi một cắt nhau tại M, N, P`, "NP // BC, AN = AP, PM // CA, MN // AB"],
  ["Cho nửa đường tròn đường kính AB và điểm C trên nửa đường tròn. Kẻ đường cao CH", "CH ⊥ AB"],
  ["Cho tứ giác ABCD nội tiếp (O) có AC và BD cắt nhau tại I", "AI + IC = AC, BI + ID = BD"],
  ["Trên đường thẳng d lấy ba điểm M, N, P sao cho N nằm giữa M và P, lấy điểm Q không thuộc d", "MN + NP = MP"],
  ["Cho hình chữ nhật ABCD. Đường vuông góc kẻ từ C đến BD cắt BD tại E và cắt AB tại F", "CF ⊥ BD, CE ⊥ BD"],
  ["Cho (O) và dây AB. Kẻ tiếp tuyến của (O) tại A. Từ B kẻ BH vuông góc với tiếp tuyến đó tại H", "BH ⊥ AH, AH ⊥ OA"],
  [`${T} Trên AB và AC lấy lần lượt D và E sao cho AD = AE, BE và CD cắt nhau ở I`, "AD = AE, BI + IE = BE"],
  [`${M} Kẻ MD, ME lần lượt song song với AB, AC`, "BC = 2DE, DA = DC"],
  [`${T} Các đường thẳng qua B, C lần lượt song song với AC, AB cắt nhau tại D`, "BD // AC, CD // AB"],
  [`${T} Lấy O nằm trong tam giác. Vẽ các điểm M, N, P đối xứng với O qua trung điểm của BC, CA, AB`, "CM // OB, CN // OA, BP // OA"],
  [`${T} Phân giác AD. Đường thẳng vuông góc với AD tại trung điểm của AD cắt đường thẳng BC tại K`, "KA = KD"],
  ["Cho đường thẳng d và hai điểm A, B nằm ngoài d. H, K lần lượt là chân đường vuông góc kẻ từ A và B đến d", "AH // BK, AH ⊥ HK"],
  ["Cho đường thẳng d và ba điểm A, B, C không thuộc d sao cho đoạn thẳng AB cắt d, đoạn thẳng BC không cắt d. Gọi M là giao điểm của AB và d", "AM + MB = AB"],
  ["Cho hai góc kề bù xOy và yOz, biết góc xOy gấp đôi góc yOz", "góc xOy = 120°"],
  ["Hai góc kề nhau xOy và yOz có tổng số đo bằng 100°, góc xOy lớn hơn góc yOz là 20°", "góc xOy = 60°, góc yOz = 40°"],
  ["Cho góc AOB = 100°, tia OC nằm trong góc đó sao cho góc AOC = 3 góc BOC", "góc AOC = 75°"],
  ["Cho hình thang ABCD (AB // CD) có CD = 2AB = 6 cm, AD = 4 cm", "3AD = 4AB"],
  ["Cho tam giác vuông ABC có góc B = 35°. Kẻ đường cao AH", "AB ⊥ AC, AH ⊥ BC"],
  ["Cho điểm D thuộc cạnh huyền BC của tam giác vuông cân ABC", "AB ⊥ AC, AB = AC"],
  [`${T} Vẽ tam giác ADE đối xứng với tam giác ABC qua A`, "AD = AB, DE // BC"],
  [`${T} Điểm D thuộc cạnh BC và cách đều hai cạnh AB, AC`, "góc BAD = góc CAD"],
  [`${P} Phân giác của góc D đi qua trung điểm M của cạnh AB`, "AB = 2AD"],
  [`${H} Gọi M, N lần lượt là trung điểm của hai đường chéo`, "MN // AB, MA = MC"],
  [`${T} Trung tuyến BE, CF. Qua A kẻ đường thẳng song song với CF và qua F kẻ đường thẳng song song với BE, chúng cắt nhau tại P`, "AP // CF, FP // BE"],
  ["Cho góc AOB = 80°. Vẽ góc BOC kề bù với góc AOB", "góc BOC = 100°"],
  ["Cho Ax // By, góc xAB = 60°", "góc xAB = 60°"],
  [`${T} Vẽ trung điểm M của BC và vẽ MD vuông góc với BC (D thuộc AC)`, "MD ⊥ BC, DB = DC"],
  ["Cho (O) và dây BC. Trên cung lớn BC lấy điểm A. Kẻ các đường cao AH, BK cắt nhau tại I", "AH ⊥ BC, BK ⊥ AC"],
  ["Khoảng cách từ O đến dây CD của đường tròn (O; 13 cm) bằng 5 cm. K là trung điểm của CD", "5OC = 13OK"],
  ["Cho hai đoạn thẳng AB và CD cắt nhau tại O. Biết OA = 2 cm, OB = 4 cm, OC = 3 cm, OD = 6 cm", "OA + OB = AB, OC + OD = CD, AC // BD"],
  ["Hai đường thẳng xy và x'y' cắt nhau tại O. Biết góc xOx' = 50°", "góc xOx' = 50°"],
  ["Cho đường thẳng d. Trên d lấy ba điểm A, B, C sao cho B nằm giữa A và C", "AB + BC = AC"],
  ["Cho hình chữ nhật ABCD có góc giữa hai đường chéo bằng 60°", "góc BAC = 30°"],
  ["Cho tam giác ABC có AB² + AC² = BC², AB = 4 cm, tổng hai cạnh AB và AC bằng 9 cm", "AB ⊥ AC, 5AB = 4AC"],
  ["Cho hình thang ABCD vuông góc tại A và D", "AB ⊥ AD, CD ⊥ AD"],
  ["Cho tam giác ABC có góc A = 70°. Tính góc C nếu góc B\n= 50°", "góc ACB = 60°"],
  [`${T} Đường thẳng song song với BC đi qua trung điểm D của AB cắt AC tại E`, "BC = 2DE"],
  [`${T} Đường tròn nội tiếp tâm I, K là tâm đường tròn bàng tiếp góc A, M là trung điểm của IK`, "BI ⊥ BK, MB = MC"],
  ["Let ABC be a triangle. The perpendicular bisector of BC meets AB at D. Join D and C", "DB = DC"],
];

// Each row goes the whole way from typed text to measured coordinates, and its statement is the
// test's title. The facts are consequences and not steps, so a rule may draw a figure in another
// way as long as the geometry holds. An example: D on the ray opposite to AB with BD = 3AB has A
// between B and D, so AD = 3AB − AB = 2AB. Likewise an isosceles triangle whose apex angle is
// twice a base angle x has 2x + x + x = 180°, so x = 45° and the apex has 90°.
it.each(STATEMENTS)("%s", (statement, told) => {
  const result = generateFigure2d(readTyped(statement));
  // Stops with the reason and detail of the failure, which say more than a failed comparison
  // would. It also narrows the type, so that the figure can be read below.
  if (!result.ok) throw new Error(`${result.reason}: ${result.detail}`);
  // The facts are checked on the coordinates that the resolver works out from the figure's
  // description, not on the steps that led to it.
  const { coord } = new Resolver2d(result.figure.dsl);
  const facts = readFacts(told);
  // Guards the next check, which would pass with an empty list if no fact had been read. Commas
  // part the facts: "AE ⊥ AB, AF = AC, BF ⊥ CE" has three pieces and needs at least three facts.
  // More are allowed, since a chain such as "OA = OB = OC" is one piece but holds more than one
  // equality. A number written with a decimal comma would raise the count that is asked for, so
  // rows should do without one.
  expect(facts.length).toBeGreaterThanOrEqual(told.split(",").length);
  // The comparison is negated rather than turned into ">" because of NaN: a point without a proper
  // place can make a deviation NaN, and every comparison with NaN is false. "NaN > tolerance"
  // would drop such a fact from the list and let the row pass, while the negated form keeps it.
  // Each fact brings its own tolerance, and comparing with an empty list makes the failing facts
  // show up in the test's message.
  expect(facts.filter(({ off, tolerance }) => !(Math.abs(off(coord)) <= tolerance))).toEqual([]);
});
