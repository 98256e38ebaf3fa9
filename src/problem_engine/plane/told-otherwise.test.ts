/*
 * Checks how Vietnamese geometry problems, and one English wording, become plane figures. Most of
 * the code is a table whose rows hold a plain wording followed by other wordings, and findLost
 * compares the plain one with the others in its row, one at a time. The later tests go through
 * generateFromProblem instead. Two of them compile the generated code and measure where named
 * points were placed, because wording alone does not settle the side or the size they check. The
 * last one looks only at the result, which must be marked partial when a given size has found no
 * place in the figure.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { findLost } from "../../testing/drawn-otherwise";
import { generateFromProblem } from "../generate";

/**
 * A finished sentence with its full stop, so that a row can add a space and go on with the next
 * sentence. Rows that say more about the triangle itself, such as "vuông tại M", write it out in
 * full, because that has to stand inside the first sentence. The added sentences use the letters
 * M, N and P, so changing them here would break those rows.
 */
const MNP = "Cho tam giác MNP.";
/**
 * The order of the letters matters: it makes MN, NP, PQ and QM the sides, and MP and NQ the
 * diagonals. The row that says only "giao điểm đường chéo" counts on this, since its plain wording
 * names the same point as MP cắt NQ.
 */
const QUAD = "Cho tứ giác MNPQ.";

/** What is told plainly, and other wordings of it, which give the same figure. */
it.each<[plain: string, ...others: string[]]>([
  [`${MNP} Gọi K là hình chiếu của M trên NP.`, `${MNP} Gọi K là hình chiếu của điểm M trên cạnh NP.`],
  [
    `${MNP} Các đường cao MD, NE, PF cắt nhau tại K.`,
    `${MNP} MD, NE, PF là ba đường cao cắt nhau tại K.`,
    `${MNP} Gọi MD, NE, PF là các đường cao của tam giác MNP cắt nhau tại K.`,
  ],
  [
    `${MNP} Vẽ đường phân giác MD và đường cao NE.`,
    `${MNP} MD, NE lần lượt là đường phân giác trong và đường cao.`,
    `${MNP} MD và NE theo thứ tự là các đường phân giác, đường cao.`,
  ],
  [
    `${MNP} Gọi K là chân đường phân giác vẽ từ M.`,
    `${MNP} Gọi K là chân phân giác trong của góc M.`,
    `${MNP} K là chân của tia phân giác góc M.`,
  ],
  [
    `${MNP} O là tâm đường tròn ngoại tiếp, I là tâm đường tròn nội tiếp tam giác MNP.`,
    `${MNP} O là tâm ngoại tiếp, I là tâm nội tiếp tam giác MNP.`,
  ],
  [
    `${MNP} Lấy điểm K trên cạnh NP. Vẽ KD vuông góc với MN tại D, KE vuông góc với MP tại E.`,
    `${MNP} Lấy điểm K trên cạnh NP. Kẻ KD, KE là các đường vuông góc xuống MN, MP.`,
  ],
  ["Cho tứ giác MNPQ nội tiếp đường tròn (I).", "Cho tứ giác nội tiếp MNPQ tâm I."],
  // Those letters begin "Từ" and "Vẽ", too.
  [
    "Cho tam giác PQR nhọn. Vẽ QT ⊥ PR tại T, vẽ RV ⊥ PQ tại V.",
    "Cho tam giác PQR nhọn. Hạ QT, RV lần lượt vuông góc với PR, PQ (T thuộc PR, V thuộc PQ).",
    "Cho tam giác PQR nhọn. Từ Q, R lần lượt hạ QT, RV vuông góc với PR và PQ tại T, V.",
    "Cho tam giác PQR nhọn. Vẽ QT ⊥ PR, RV ⊥ PQ lần lượt tại T và V.",
  ],
  [
    `${MNP} Vẽ ra phía ngoài tam giác các tam giác MND, MPE lần lượt vuông cân tại N, P.`,
    `${MNP} Vẽ ra phía ngoài tam giác các tam giác MND, MPE theo thứ tự vuông cân tại N, P.`,
    `${MNP} Vẽ ra phía ngoài tam giác các tam giác vuông cân MND, MPE lần lượt vuông tại N, P.`,
  ],
  [
    `${MNP} Hai tia phân giác ngoài tại đỉnh N và P cắt nhau tại K.`,
    `${MNP} Phân giác ngoài tại đỉnh N, đỉnh P cắt nhau ở K.`,
  ],
  [
    `${MNP} Vẽ MD, NE lần lượt là đường cao và trung tuyến.`,
    `${MNP} Vẽ MD, NE là đường cao và đường trung tuyến.`,
  ],
  [
    `${MNP} Gọi J là tâm đường tròn bàng tiếp góc M của tam giác MNP.`,
    `${MNP} Gọi J là tâm đường tròn bàng tiếp tam giác MNP trong góc M.`,
  ],
  [
    "Cho đường tròn (O), điểm K nằm ngoài đường tròn. Vẽ tiếp tuyến KA và cát tuyến KCD đến (O), KC < KD.",
    "Cho đường tròn (O), điểm K nằm ngoài đường tròn. Vẽ tiếp tuyến KA và cát tuyến KCD (C nằm giữa K và D) đến (O).",
    "Cho đường tròn (O), điểm K nằm ngoài đường tròn. Vẽ tiếp tuyến KA và cát tuyến KCD với KC < KD tới đường tròn.",
  ],
  [
    "Cho đường tròn (O) đường kính MN, dây CD. Vẽ MH ⊥ CD tại H, vẽ NK ⊥ CD tại K.",
    "Cho đường tròn (O) đường kính MN, dây CD. Vẽ MH, NK vuông góc với CD tại H, K.",
  ],
  [
    "Cho hình thang cân MNPQ có đáy nhỏ MN, đáy lớn PQ. Vẽ đường cao ME.",
    "Cho hình thang cân MNPQ có MN // PQ, đáy nhỏ MN. Vẽ đường cao ME.",
  ],
  [
    "Cho hình thang MNPQ (MN // PQ) có MQ vuông góc với MN.",
    "Cho hình thang MNPQ có MN // PQ, cạnh bên MQ vuông góc với đáy.",
  ],
  [
    `${MNP} Biết MN = 6 cm, NP = 8 cm, PM = 10 cm.`,
    `${MNP} Biết tam giác MNP có chu vi 24 cm và độ dài ba cạnh tỉ lệ với 3; 4; 5.`,
  ],
  [
    "Cho đường tròn (O) và điểm K nằm trong đường tròn. Vẽ hai dây AB và CD đi qua K.",
    "Cho đường tròn (O) và điểm K nằm trong đường tròn. Vẽ dây AB và CD đi qua K.",
  ],
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại M và N, K thuộc tia đối của tia MN. Vẽ tiếp tuyến KC với (O), tiếp tuyến KD với (I).",
    "Cho hai đường tròn (O) và (I) cắt nhau tại M và N, K thuộc tia đối của tia MN. Vẽ tiếp tuyến KC với (O), KD với (I).",
  ],
  [
    "Cho đường tròn (O), dây MN. Từ điểm chính giữa P của cung lớn MN vẽ đường kính PQ.",
    "Cho đường tròn (O), dây MN. Từ điểm P chính giữa của cung lớn MN vẽ đường kính PQ.",
  ],
  [
    "Cho tam giác MNP đồng dạng với tam giác DEF theo tỉ số 2.",
    "Cho tam giác MNP đồng dạng với tam giác DEF, tỉ số đồng dạng là 2.",
  ],
  [
    "Cho hình thoi MNPQ có MP = 8 cm, NQ = 6 cm.",
    "Cho hình thoi MNPQ có hai đường chéo MP và NQ là 8 cm và 6 cm.",
  ],
  [
    "Cho đoạn thẳng MN. Trên đường trung trực của MN lấy điểm K.",
    "Cho đoạn thẳng MN. Trên trung trực đoạn MN lấy điểm K.",
  ],
  [
    "Cho tam giác MNP cân tại M nội tiếp đường tròn (O). Đường cao MH cắt (O) tại D.",
    "Cho tam giác MNP cân tại M nội tiếp đường tròn (O). Vẽ đường cao MH, MH cắt (O) tại D.",
  ],
  [
    "Cho tam giác MNP vuông tại M, D thuộc MN, E thuộc MP. Từ M và D vẽ các đường thẳng vuông góc với NE, cắt NP lần lượt tại K và L.",
    "Cho tam giác MNP vuông tại M, D thuộc MN, E thuộc MP. Từ M và D vẽ hai đường thẳng vuông góc với NE cắt NP tại K và L.",
  ],
  [
    `${MNP} Biết góc M = 50°, góc N = 60°.`,
    `${MNP} Biết góc M = 80° - x, góc N = x + 30°, góc P = 2x + 10°.`,
    `${MNP} Biết góc M = (80 - x)°, góc N = (x + 30)°, góc P = (2x + 10)°.`,
    `${MNP} Biết góc M = 3x - 40, góc N = 2x, góc P = 2x + 10.`,
  ],
  [
    "Cho tam giác MNP có MN = MP = 26, NP = 20.",
    "Cho tam giác MNP cân tại M có MN = 2x + 6, MP = 3x - 4, NP = x + 10.",
  ],
  [
    "Cho góc POQ = 120°. Vẽ các tia OR, OS sao cho góc POR = 40°, góc ROS = 40°, góc SOQ = 40°.",
    "Cho góc POQ = 120°. Vẽ các tia OR, OS sao cho các góc POR, ROS và SOQ bằng nhau.",
  ],
  [
    "Cho hai đường thẳng xx' và yy' cắt nhau tại O, góc xOy = 40°. Tia Ot là phân giác của góc yOx'.",
    "Cho hai đường thẳng xx' và yy' cắt nhau tại O, góc xOy = 40°. Vẽ tia phân giác Ot của góc x'Oy.",
  ],
  [
    `${MNP} Vẽ đường tròn (O) đường kính NP, cắt MN, MP tại D và E.`,
    `${MNP} Vẽ (O) có đường kính NP cắt MN, MP lần lượt tại D và E.`,
  ],
  [
    `${MNP} Các đường trung trực của MN và MP cắt nhau tại O.`,
    `${MNP} Hai đường trung trực của hai đoạn thẳng MN và MP cắt nhau tại O.`,
  ],
  [
    `${MNP} Các đường trung trực của MN, MP lần lượt cắt NP tại D và E.`,
    `${MNP} Đường trung trực của các cạnh MN, MP cắt NP lần lượt tại D và E.`,
  ],
  [
    `${MNP} Các đường thẳng vuông góc với MN, MP lần lượt tại N, P cắt nhau tại K.`,
    `${MNP} Đường thẳng vuông góc với MN, MP lần lượt tại N, P cắt nhau tại K.`,
  ],
  [
    `${QUAD} MN cắt PQ tại E, MQ cắt NP tại F, MP cắt NQ tại O.`,
    `${QUAD} Gọi E, F lần lượt là giao điểm của MN và PQ, MQ và NP. O là giao điểm đường chéo.`,
    `${QUAD} E, F là giao điểm của MN với PQ, của MQ với NP. Gọi O là giao điểm của hai đường chéo.`,
  ],
  [
    "Cho ngũ giác MNPQR. MP cắt NQ tại E, NQ cắt PR tại F.",
    "Cho ngũ giác MNPQR. Gọi E, F lần lượt là giao điểm của MP và NQ, NQ và PR.",
  ],
  [
    "Cho hình bình hành MNPQ. Vẽ MD vuông góc với NP tại D, ME vuông góc với PQ tại E. MD cắt NQ tại H, ME cắt NP tại K.",
    "Cho hình bình hành MNPQ. Kẻ MD, ME lần lượt vuông góc với NP, PQ, rồi cắt NQ, NP lần lượt tại H, K.",
  ],
  [
    `${MNP} O là giao điểm của hai đường trung trực.`,
    `${MNP} O là điểm đồng quy hai trung trực của tam giác MNP.`,
  ],
  [
    `${MNP} Các đường phân giác ngoài của góc N và góc P cắt nhau tại K.`,
    `${MNP} Phân giác các góc ngoài N và P cắt nhau tại K.`,
  ],
  [
    `${MNP} Trên tia đối của tia NM lấy điểm D sao cho ND = MN.`,
    `${MNP} Trên tia MN về phía N lấy điểm D sao cho ND = MN.`,
  ],
  [
    `${MNP} Lấy điểm K. Gọi D, E lần lượt là điểm đối xứng với K qua N, P.`,
    "Cho tam giác MNP, K bất kì, D, E lần lượt là điểm đối xứng với K qua N, P.",
  ],
  [
    "Cho tam giác MNP có MN = 3a, NP = 4a, PM = 5a.",
    "Cho tam giác MNP có độ dài ba cạnh lần lượt là 3a, 4a và 5a.",
  ],
  ["Cho tam giác MNP có góc M = 60°, góc N = 45°.", "Cho tam giác MNP có M = 600, N = 450."],
  ["Cho hai đoạn thẳng MN và PQ vuông góc với nhau tại K.", "Cho hai đoạn thẳng MN, PQ vuông góc tại K."],
  [
    "Cho tam giác MNP có chu vi 24 cm, MN : NP : PM = 3 : 4 : 5.",
    "Cho tam giác MNP có chu vi 24 cm, các cạnh tỉ lệ với 3, 4, 5.",
  ],
  [`${MNP} Vẽ hình vuông NPQR về phía ngoài tam giác MNP.`, `${MNP} Vẽ hình vuông NPQR không chứa điểm M.`],
  [
    "Cho tam giác MNP có MN = 3, MP = 4, góc M = 60°.",
    "Cho tam giác MNP có MN = 3, MP = 4 và góc xen giữa bằng 60°.",
  ],
  ["Cho hình thang MNPQ vuông tại M và Q.", "Cho hình thang vuông MNPQ tại M và Q."],
  [
    "Cho hình chữ nhật ABCD có AB : BC = 3 : 4, chu vi 28 cm.",
    "Hai cạnh của một hình chữ nhật tỉ lệ với 3 và 4, chu vi 28 cm.",
  ],
  [
    "Cho tam giác ABC vuông tại A có AB = 5 cm, AC = 12 cm.",
    "Hai cạnh góc vuông của một tam giác vuông dài 5 cm và 12 cm.",
  ],
  ["Cho hình chữ nhật MNPQ có MN = 2a, NP = a.", "Cho hình chữ nhật MNPQ kích thước 2a × a."],
  [
    `${MNP} Đường thẳng qua M song song với NP và đường thẳng qua P song song với MN cắt nhau tại D.`,
    `${MNP} Các đường thẳng qua M song song với NP và kẻ từ P song song với MN cắt nhau tại D.`,
  ],
  [
    `${MNP} Đường thẳng qua P vuông góc với MN cắt MN tại D.`,
    `${MNP} Từ P kẻ đường vuông góc MN cắt MN tại D.`,
    `${MNP} Đường kẻ từ P vuông góc MN cắt MN tại D.`,
  ],
  [
    `${MNP} Hai điểm D, E khác phía với M đối với NP.`,
    `${MNP} D và M nằm khác phía đối với NP. E và M nằm khác phía đối với NP.`,
  ],
  [
    `${MNP} Hai tia Nx, Py vuông góc với NP, cùng phía với M đối với NP.`,
    `${MNP} Vẽ các tia Nx, Py vuông góc với NP và nằm cùng phía với điểm M.`,
  ],
  [`${QUAD} Vẽ MN, NP, PM.`, `${QUAD} Nối M với N, N với P, P với M.`],
  [
    "Cho đường tròn (O; R) đường kính MN. Lấy điểm P thuộc (O).",
    "Cho đường tròn (O; R); MN = 2R. Lấy điểm P thuộc (O).",
  ],
  [
    "Cho bốn điểm M, N, P, Q thẳng hàng theo thứ tự đó.",
    "Cho bốn điểm phân biệt thẳng hàng M, N, P, Q.",
    "Trên đường thẳng lấy bốn điểm M, N, P, Q theo thứ tự đó.",
  ],
  [
    `${MNP} Gọi D là trung điểm của NP. Vẽ DE, DF lần lượt vuông góc với MN, MP.`,
    `${MNP} Gọi D là trung điểm của NP. Kẻ hai đoạn thẳng vuông góc DE, DF với MN, MP.`,
    `${MNP} Gọi D là trung điểm của NP. Kẻ vuông góc DE và DF đến các cạnh MN và MP.`,
  ],
  [
    `${MNP} Gọi D là trung điểm của NP. Chứng minh diện tích tam giác MNP bằng hai lần diện tích tam giác MND.`,
    `${MNP} Gọi D là trung điểm của NP. Chứng minh S_MND = 1/2 S_MNP.`,
    `${MNP} Gọi D là trung điểm của NP. Chứng minh S(MNP) = 2SMND.`,
  ],
  [
    "Cho đoạn thẳng MN và điểm P thuộc đoạn thẳng MN. Vẽ các hình vuông MPQR, NPEF.",
    "Cho đoạn thẳng MN. P là điểm thuộc MN. Vẽ các hình vuông MPQR, NPEF.",
  ],
  [
    `${MNP} Gọi D, E lần lượt là trung điểm của MN, MP.`,
    "Cho Tam Giác MNP. Gọi D,E lần lượt là Trung Điểm của MN,MP.",
  ],
  [
    `${MNP} Gọi D, E lần lượt là trung điểm của MN, MP, NP = 12 cm. Tính DE.`,
    "gt: tam giác MNP, D E trung điểm MN MP, NP=12cm kl: DE=?",
  ],
  [
    "Cho tam giác MNP. Phép quay tâm M góc 60° biến N, P thành D, E.",
    "Cho tam giác MNP. Phép quay tâm M góc 60° biến tam giác MNP thành tam giác MDE.",
  ],
  [
    "Cho đường tròn (O; 5 cm), lấy M, N thuộc (O) sao cho góc MON = 60°. Đường tròn (I) tiếp xúc với OM, ON và tiếp xúc trong với (O).",
    "Cho hình quạt tròn MON có góc ở tâm 60° và bán kính OM = 5 cm. Một đường tròn (I) nội tiếp hình quạt đó.",
  ],
  [
    "Cho đoạn thẳng MN. Lấy điểm P sao cho góc MPN = 90°.",
    "Cho đoạn thẳng MN cố định. Tìm tập hợp các điểm P trong mặt phẳng sao cho góc MPN là góc vuông.",
  ],
  [
    "Cho bốn điểm M, N, P, Q. Vẽ các đường thẳng MN, MP, MQ, NP, NQ, PQ.",
    "Cho bốn điểm M, N, P, Q. Cứ qua hai điểm ta kẻ một đường thẳng.",
  ],
  [
    "Cho nửa đường tròn (O) đường kính MN. Vẽ tia tiếp tuyến Mx cùng phía với nửa đường tròn. Lấy điểm P trên Mx.",
    "Cho nửa đường tròn (O) đường kính MN. Trên tia tiếp tuyến Mx cùng phía với nửa đường tròn lấy điểm P.",
  ],
  [
    "Từ điểm M nằm ngoài đường tròn (O) vẽ hai tiếp tuyến MN, MP. NP cắt MO tại K.",
    "Từ điểm M nằm ngoài đường tròn (O) vẽ tiếp tuyến MN. K là giao điểm của NP và MO, với P là tiếp điểm còn lại.",
  ],
  [
    "Cho đường tròn (O; R) và đường tròn (O'; r) tiếp xúc ngoài tại A. Biết R = 2r.",
    "Cho (O;R) và (O';r) tiếp xúc ngoài tại A,R=2r.",
  ],
  [
    "Cho hình chữ nhật MNPQ, MN = 12 cm, NP = 9 cm. Vẽ MH vuông góc với NQ tại H.",
    "Cho hình chữ nhật MNPQ,kẻ MH⊥NQ.MN=12cm,NP=9cm.",
  ],
  [
    `${MNP} Gọi K là hình chiếu của M trên NP, vẽ NK.`,
    `${MNP} Hình chiếu của MN trên NP là NK.`,
    `${MNP} Hình chiếu vuông góc của cạnh MN trên đường thẳng NP là đoạn thẳng NK.`,
  ],
  [
    "Cho lục giác đều MNPQRS. Các đường chéo MQ, NR và PS cắt nhau tại K.",
    "Cho lục giác đều MNPQRS. Vẽ ba đường chéo chính và gọi K là giao điểm của chúng.",
  ],
  [
    `${MNP} Lấy điểm K nằm trong tam giác sao cho diện tích tam giác KMN bằng diện tích tam giác KNP, diện tích tam giác KNP bằng diện tích tam giác KPM.`,
    `${MNP} Lấy điểm K nằm trong tam giác sao cho diện tích các tam giác KMN, KNP, KPM bằng nhau.`,
  ],
  [`${MNP} Gọi K là tâm đường tròn bàng tiếp góc M.`, `${MNP} K là tâm bàng tiếp góc M của tam giác.`],
  [
    `${MNP} Gọi D, E và F lần lượt là trung điểm của MN, NP và PM.`,
    `${MNP} Gọi D, E, và F lần lượt là trung điểm của MN, NP, và PM.`,
    "Let MNP be a triangle. Let D, E, and F be the midpoints of MN, NP, and PM, respectively.",
  ],
  [
    "Cho đường tròn (O), điểm M nằm ngoài đường tròn. Từ M vẽ hai tiếp tuyến MA, MB với (O).",
    "Cho đường tròn (O), điểm M nằm ngoài đường tròn. Vẽ hai tiếp tuyến với (O), các tiếp điểm là A và B.",
  ],
  [
    "Cho đường tròn (O) đường kính MN. Vẽ tiếp tuyến tại M. Lấy P thuộc (O). NP cắt tiếp tuyến đó tại K.",
    "Cho đường tròn (O) đường kính MN. Vẽ tiếp tuyến tại M. Lấy P thuộc (O). NP cắt tiếp tuyến tại K.",
  ],
  [
    `${MNP} Phép quay tâm M góc 90° ngược chiều kim đồng hồ biến N thành K.`,
    `${MNP} Phép quay ngược chiều kim đồng hồ góc 90° quanh tâm M biến N thành K.`,
    `${MNP} Phép quay tâm M, ngược chiều, góc 90° biến điểm N thành điểm K.`,
  ],
  [
    "Hai đường tròn (O) và (O') cắt nhau tại A và B. Một đường thẳng qua A cắt (O) tại M, cắt (O') tại N sao cho A nằm giữa M và N.",
    "Hai đường tròn (O) và (O') cắt nhau tại A và B. Vẽ cát tuyến chung MAN.",
  ],
  [
    `${MNP} Vẽ hai trung tuyến MD và NE cắt nhau tại K.`,
    `${MNP} Hai trung tuyến là MD và NE. Chúng cắt nhau tại K.`,
  ],
  // "MP" before a bracket is no plane, and "Z" no angle.
  [
    "Cho đường tròn (O), điểm M nằm ngoài đường tròn. Vẽ hai tiếp tuyến MN và MP với (O).",
    "Cho đường tròn (O), điểm M nằm ngoài đường tròn. Vẽ hai tiếp tuyến MN, MP (N, P là tiếp điểm) với (O).",
  ],
  ["Cho tam giác ZXY. Vẽ đường cao ZH.", "Cho tam giác nhọn ZXY. Vẽ ZH vuông góc với XY tại H."],
  [
    "Cho nửa đường tròn (O) đường kính AB. Vẽ các tiếp tuyến Ax, By. Lấy M thuộc nửa đường tròn, tiếp tuyến tại M cắt Ax, By lần lượt tại C, D.",
    "Cho nửa đường tròn (O) đường kính AB. Gọi Ax, By là các tiếp tuyến cùng phía với nửa đường tròn. Lấy M thuộc nửa đường tròn, vẽ tiếp tuyến với nửa đường tròn cắt Ax, By lần lượt tại C, D.",
  ],
  [
    `${MNP} Vẽ đường cao MH, trung tuyến MK và phân giác MD.`,
    `${MNP} Vẽ đường cao MH, MK là trung tuyến, phân giác MD.`,
  ],
  [
    "Bốn điểm M, N, P, Q theo thứ tự nằm trên đường thẳng d.",
    "Bốn điểm M, N, P, Q theo thứ tự đó cùng thuộc đường thẳng d.",
  ],
  [
    "Cho hình vuông MNPQ. Vẽ cung NQ tâm M. Vẽ cung NQ tâm P.",
    "Cho hình vuông MNPQ. Vẽ hai cung tròn tâm M và P, bán kính MN nằm trong hình vuông.",
  ],
])("%s", (plain, ...others) => {
  // Other wordings are measured against the plain one, not against each other, so the first entry
  // of a row must be the reference. A row needs at least one other wording, or nothing is
  // asserted. The wording stands in the compared pair so that a failure shows which one differs.
  // Rows with sums must agree in their numbers: a perimeter of 24 with sides as 3; 4; 5 gives 24 /
  // 12 = 2, so 6, 8 and 10. Angles of 80 - x, x + 30 and 2x + 10 add up to 180 for x = 30, so 50°,
  // 60° and 70°.
  for (const other of others) expect([other, findLost(plain, other)]).toEqual([other, undefined]);
});

it("draws the circle with the radius R larger than the one with r", () => {
  // The second statement gives both circles a diameter from A as well. B and C then take part in
  // fixing the centres, and the order of the sizes must still come out the same.
  for (const statement of [
    "Cho đường tròn (O; R) và đường tròn (I; r) tiếp xúc trong tại A.",
    "Cho đường tròn (O; R) đường kính AB và đường tròn (I; r) đường kính AC tiếp xúc trong tại A.",
  ]) {
    // A plane figure is asked for, which is why two coordinates are enough for the distances
    // below.
    const result = generateFromProblem(statement, { mode: "2d" });
    // The code is read only when the result is ok, as a failed one is not taken to have any.
    // Compiling gives the points by name, so the test judges where they are drawn and does not
    // depend on how the generated code is written.
    const { pts } = compileFigureCode(result.ok ? result.code : "");
    // The order of the names must match the order of the variables on the left. A point that is
    // absent counts as the origin. Were all three absent, both distances would be 0, and since 0 <
    // 0 is false the test would fail rather than pass on an empty figure.
    const [a, o, i] = ["A", "O", "I"].map((name) => pts.get(name) ?? [0, 0]);
    // Measures from A, the point of tangency, to a centre. This is the radius only because A lies
    // on both circles; from another point of the figure it would mean nothing. With A at (1, 2)
    // and a centre at (4, 6), it gives the hypotenuse of 3 and 4, which is 5.
    const radiusTo = ([x, y]: readonly number[]) => Math.hypot(x! - a![0]!, y! - a![1]!);
    // The smaller radius must stay under nine tenths of the larger, so that circles of nearly the
    // same size do not pass. For R = 5 the limit is 4.5: r = 4 passes and r = 4.6 does not. The
    // clearlyWithin function in usual-circles.ts aims at a share between 0.3 and 0.8, so this
    // limit is the looser one. The statement is compared along with the answer to name the failing
    // case.
    expect([statement, radiusTo(i!) < 0.9 * radiusTo(o!)]).toEqual([statement, true]);
  }
});

// The line of a bisector runs both ways from M, but its ray leads only into the angle, towards NP.
// Points placed on the far side of M would still lie on the line, so the test asks on which side
// they stand.
it("draws what is taken on the ray of a bisector on the side where it leads", () => {
  // MD < ME gives an order but no lengths, so the distances of both points from M are left open,
  // and their side has to come from the word "tia" alone.
  const statement = `${MNP} Trên tia phân giác góc M lấy điểm D và E sao cho MD < ME.`;
  const result = generateFromProblem(statement, { mode: "2d" });
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  // Keeps only the second coordinate of a point, its height, since the comparison below is between
  // heights and not distances.
  const [m, n, d, e] = ["M", "N", "D", "E"].map((name) => pts.get(name)?.[1] ?? 0);
  // The comparisons with < bind more tightly than ===, so this asks whether the point and N are
  // both below M or both not below it. With M at 4 and N at 0, a point at 2 gives true === true
  // and passes, while one at 6 gives false === true and fails. N can stand for the direction of
  // the ray as long as N and P lie on the same side of the level of M, because the bisector then
  // leads to that side too. The list keeps D and E apart in a failure.
  expect([d, e].map((height) => height! < m! === n! < m!)).toEqual([true, true]);
});

// Both statements describe a shape that can be drawn, yet give a size that is not tied to a named
// part of it: 3a belongs to "gờ", and h = 4 cm names no vertex or foot. A figure is still wanted,
// but it must not pass for a complete one.
it.each(["Cho hình vuông MNPQ có gờ 3a.", "Cho tam giác MNP có trung tuyến MD = 5 cm, h = 4 cm."])(
  "shows no figure as whole that lacks a size: %s",
  (statement) => {
    const result = generateFromProblem(statement, { mode: "2d" });
    // Two things are required at once: a figure was made, and it is marked partial. A failed
    // result makes the expression false, so refusing the statement does not pass either. The check
    // is for a truthy value, so it does not depend on the exact form in which partial is given.
    expect(result.ok && result.partial).toBeTruthy();
  },
);
