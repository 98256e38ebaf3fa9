/**
 * The tables behind the menus: modes, kinds of statistics, scientific constants
 * and unit conversions.
 */
import type { StatKind } from "./statistics";

export type ModeId =
  | "calc"
  | "cmplx"
  | "base"
  | "matrix"
  | "vector"
  | "stat"
  | "dist"
  | "table"
  | "eqn"
  | "ineq"
  | "ratio"
  | "sheet";

interface CalcMode {
  id: ModeId;
  name: string;
  /** The mode's mark in the display's top row. */
  tag: string;
  /** Two short lines, or the paths of a drawing 24 wide and 18 high. */
  icon: readonly [string, string] | string;
}

/** In the order of the MENU. */
export const MODES: readonly CalcMode[] = [
  { id: "calc", name: "Calculate", tag: "", icon: ["×÷", "+−"] },
  { id: "cmplx", name: "Complex", tag: "CMPLX", icon: "M3 2h18v14H3zM10 13V8M10 5.5v.1M18 4l-5 10" },
  { id: "base", name: "Base-N", tag: "BASE", icon: ["2 8", "10 16"] },
  {
    id: "matrix",
    name: "Matrix",
    tag: "MAT",
    icon: "M6 2H3v14h3M18 2h3v14h-3M8 5h3v2H8zM13 5h3v2h-3zM8 11h3v2H8zM13 11h3v2h-3z",
  },
  { id: "vector", name: "Vector", tag: "VCT", icon: "M3 16 19 3M19 3h-5M19 3v5M3 3l17 13M20 16h-5M20 16v-5" },
  { id: "stat", name: "Statistics", tag: "STAT", icon: "M3 2v14h18M7 16v-5h2v5M12 16V6h2v10M17 16V9h2v7" },
  {
    id: "dist",
    name: "Distribution",
    tag: "DIST",
    icon: "M2 16h20M3 15c6 0 5-11 9-11s3 11 9 11M12 4v2M12 8v2M12 12v2",
  },
  { id: "table", name: "Table", tag: "TABLE", icon: "M3 2h18v14H3zM12 2v14M3 6h18" },
  { id: "eqn", name: "Equation/Func", tag: "EQN", icon: ["x=?", "ax²"] },
  { id: "ineq", name: "Inequality", tag: "INEQ", icon: ["> ≥", "< ≤"] },
  { id: "ratio", name: "Ratio", tag: "RATIO", icon: ["a:b", "=c:d"] },
  { id: "sheet", name: "Spreadsheet", tag: "SHEET", icon: "M3 2h18v14H3zM9 2v14M15 2v14M3 6.7h18M3 11.3h18" },
];

/** In the order of the Statistics list; the labels are markup. */
export const STAT_KINDS: readonly { id: StatKind; label: string }[] = [
  { id: "1var", label: "1-Variable" },
  { id: "lin", label: "y = a + b<i>x</i>" },
  { id: "quad", label: "y = a + b<i>x</i> + c<i>x</i>²" },
  { id: "log", label: "y = a + b·ln <i>x</i>" },
  { id: "exp", label: "y = a·e<sup>b<i>x</i></sup>" },
  { id: "abx", label: "y = a·b<sup><i>x</i></sup>" },
  { id: "pow", label: "y = a·<i>x</i><sup>b</sup>" },
  { id: "inv", label: "y = a + b/<i>x</i>" },
];

/** CODATA 2018. */
export const CONSTS: readonly (readonly [
  symbol: string,
  english: string,
  vietnamese: string,
  value: string,
])[] = [
  ["mp", "proton mass", "khối lượng proton", "1.67262192369e-27"],
  ["mn", "neutron mass", "khối lượng nơtron", "1.67492749804e-27"],
  ["me", "electron mass", "khối lượng electron", "9.1093837015e-31"],
  ["mμ", "muon mass", "khối lượng muon", "1.883531627e-28"],
  ["a0", "Bohr radius", "bán kính Bohr", "5.29177210903e-11"],
  ["h", "Planck constant", "hằng số Planck", "6.62607015e-34"],
  ["μN", "nuclear magneton", "manheton hạt nhân", "5.0507837461e-27"],
  ["μB", "Bohr magneton", "manheton Bohr", "9.2740100783e-24"],
  ["ħ", "reduced Planck", "hằng số Planck rút gọn", "1.054571817e-34"],
  ["α", "fine-structure", "hằng số cấu trúc tinh tế", "7.2973525693e-3"],
  ["re", "electron radius", "bán kính electron", "2.8179403262e-15"],
  ["λc", "Compton wavelength", "bước sóng Compton", "2.42631023867e-12"],
  ["γp", "proton gyromagnetic", "tỉ số từ hồi chuyển proton", "2.6752218744e8"],
  ["λcp", "proton Compton wavelength", "bước sóng Compton proton", "1.32140985539e-15"],
  ["R∞", "Rydberg constant", "hằng số Rydberg", "10973731.568160"],
  ["u", "atomic mass unit", "đơn vị khối lượng nguyên tử", "1.66053906660e-27"],
  ["μp", "proton magnetic moment", "mômen từ proton", "1.41060679736e-26"],
  ["μe", "electron magnetic moment", "mômen từ electron", "-9.2847647043e-24"],
  ["μn", "neutron magnetic moment", "mômen từ nơtron", "-9.6623651e-27"],
  ["F", "Faraday constant", "hằng số Faraday", "96485.33212"],
  ["e", "elementary charge", "điện tích nguyên tố", "1.602176634e-19"],
  ["NA", "Avogadro constant", "số Avogadro", "6.02214076e23"],
  ["k", "Boltzmann constant", "hằng số Boltzmann", "1.380649e-23"],
  ["Vm", "molar volume (273.15K,100kPa)", "thể tích mol khí lý tưởng", "0.02271095464"],
  ["R", "molar gas constant", "hằng số khí", "8.314462618"],
  ["c0", "speed of light", "tốc độ ánh sáng", "299792458"],
  ["C1", "first radiation", "hằng số bức xạ thứ nhất", "3.741771852e-16"],
  ["C2", "second radiation", "hằng số bức xạ thứ hai", "0.01438776877"],
  ["σ", "Stefan-Boltzmann", "hằng số Stefan-Boltzmann", "5.670374419e-8"],
  ["ε0", "electric constant", "hằng số điện", "8.8541878128e-12"],
  ["μ0", "magnetic constant", "hằng số từ", "1.25663706212e-6"],
  ["Φ0", "magnetic flux quantum", "lượng tử từ thông", "2.067833848e-15"],
  ["g", "standard gravity", "gia tốc trọng trường", "9.80665"],
  ["G0", "conductance quantum", "lượng tử độ dẫn", "7.748091729e-5"],
  ["Z0", "impedance of vacuum", "trở kháng chân không", "376.730313668"],
  ["t", "Celsius temperature", "nhiệt độ 0°C (K)", "273.15"],
  ["G", "Newtonian gravitation", "hằng số hấp dẫn", "6.6743e-11"],
  ["atm", "standard atmosphere", "áp suất khí quyển chuẩn (Pa)", "101325"],
];

export const CONVS: readonly (readonly [
  english: string,
  vietnamese: string,
  convert: (v: number) => number,
])[] = [
  ["in ▸ cm", "in ▸ cm", (v) => v * 2.54],
  ["cm ▸ in", "cm ▸ in", (v) => v / 2.54],
  ["ft ▸ m", "ft ▸ m", (v) => v * 0.3048],
  ["m ▸ ft", "m ▸ ft", (v) => v / 0.3048],
  ["yd ▸ m", "yd ▸ m", (v) => v * 0.9144],
  ["m ▸ yd", "m ▸ yd", (v) => v / 0.9144],
  ["mile ▸ km", "dặm ▸ km", (v) => v * 1.609344],
  ["km ▸ mile", "km ▸ dặm", (v) => v / 1.609344],
  ["n mile ▸ m", "hải lý ▸ m", (v) => v * 1852],
  ["m ▸ n mile", "m ▸ hải lý", (v) => v / 1852],
  ["acre ▸ m²", "mẫu Anh ▸ m²", (v) => v * 4046.8564224],
  ["m² ▸ acre", "m² ▸ mẫu Anh", (v) => v / 4046.8564224],
  ["gal(US) ▸ L", "gal(Mỹ) ▸ L", (v) => v * 3.785411784],
  ["L ▸ gal(US)", "L ▸ gal(Mỹ)", (v) => v / 3.785411784],
  ["gal(UK) ▸ L", "gal(Anh) ▸ L", (v) => v * 4.54609],
  ["L ▸ gal(UK)", "L ▸ gal(Anh)", (v) => v / 4.54609],
  ["pc ▸ km", "pc ▸ km", (v) => v * 3.085677581491367e13],
  ["km ▸ pc", "km ▸ pc", (v) => v / 3.085677581491367e13],
  ["km/h ▸ m/s", "km/h ▸ m/s", (v) => v / 3.6],
  ["m/s ▸ km/h", "m/s ▸ km/h", (v) => v * 3.6],
  ["oz ▸ g", "oz ▸ g", (v) => v * 28.349523125],
  ["g ▸ oz", "g ▸ oz", (v) => v / 28.349523125],
  ["lb ▸ kg", "lb ▸ kg", (v) => v * 0.45359237],
  ["kg ▸ lb", "kg ▸ lb", (v) => v / 0.45359237],
  ["atm ▸ Pa", "atm ▸ Pa", (v) => v * 101325],
  ["Pa ▸ atm", "Pa ▸ atm", (v) => v / 101325],
  ["mmHg ▸ Pa", "mmHg ▸ Pa", (v) => v * 133.322387415],
  ["Pa ▸ mmHg", "Pa ▸ mmHg", (v) => v / 133.322387415],
  ["hp ▸ kW", "mã lực ▸ kW", (v) => v * 0.745699872],
  ["kW ▸ hp", "kW ▸ mã lực", (v) => v / 0.745699872],
  ["kgf/cm² ▸ Pa", "kgf/cm² ▸ Pa", (v) => v * 98066.5],
  ["Pa ▸ kgf/cm²", "Pa ▸ kgf/cm²", (v) => v / 98066.5],
  ["kgf·m ▸ J", "kgf·m ▸ J", (v) => v * 9.80665],
  ["J ▸ kgf·m", "J ▸ kgf·m", (v) => v / 9.80665],
  ["lbf/in² ▸ kPa", "lbf/in² ▸ kPa", (v) => v * 6.894757293],
  ["kPa ▸ lbf/in²", "kPa ▸ lbf/in²", (v) => v / 6.894757293],
  ["°F ▸ °C", "°F ▸ °C", (v) => ((v - 32) * 5) / 9],
  ["°C ▸ °F", "°C ▸ °F", (v) => (v * 9) / 5 + 32],
  ["J ▸ cal", "J ▸ cal", (v) => v / 4.184],
  ["cal ▸ J", "cal ▸ J", (v) => v * 4.184],
];
