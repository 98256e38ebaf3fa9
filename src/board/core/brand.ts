/** The brand name that titles and file names carry. A host page may set its own. */
import { plainLetters } from "../../common/plain-letters";

declare global {
  interface Window {
    TavBrand?: typeof TavBrand;
  }
  interface WindowEventMap {
    "zv:brand-change": CustomEvent<{ brandName: string; calcModel: string }>;
  }
}

const DEFAULT_BRAND = "Kelvo";
const DEFAULT_CALC_MODEL = "DI-580 · Máy tính khoa học";
const OTHER_CALC_MODEL = "SCIENTIFIC";
const TITLE_TAIL = " — Vera veza & Hình học 2D/3D";
const EMPTY_SLUG = "Reza-duda";

/** A name from outside as plain text: no control characters, no angle brackets, 40 characters. */
export function sanitizeBrandName(value: unknown): string {
  const text = value == null ? "" : String(value);
  return text
    .replace(/[\u0000-\u001f<>]/g, "")
    .trim()
    .slice(0, 40);
}

/** A name as part of a file name: ASCII letters, digits and hyphens. */
export function brandSlug(text: string): string {
  return plainLetters(text)
    .replace(/[^A-Za-z0-9]+/g, "-")
    .replace(/^-+|-+$/g, "")
    .slice(0, 40);
}

/** What the brand decides; a host page may fix the names of its exported PDF files. */
export const brand = {
  name: DEFAULT_BRAND,
  calcModel: "",
  embedPdfPrefix: DEFAULT_BRAND,
  embedPdfTitle: DEFAULT_BRAND,
  customPdfPrefixSet: false,
  customPdfTitleSet: false,
};

const isDefaultBrand = () => brand.name === DEFAULT_BRAND;

function getCalcModel(): string {
  return brand.calcModel || (isDefaultBrand() ? DEFAULT_CALC_MODEL : OTHER_CALC_MODEL);
}

function titleWindow(): void {
  document.title = brand.name + TITLE_TAIL;
}

function nameExports(): void {
  if (!brand.customPdfPrefixSet)
    brand.embedPdfPrefix = isDefaultBrand() ? DEFAULT_BRAND : brandSlug(brand.name) || EMPTY_SLUG;
  if (!brand.customPdfTitleSet) brand.embedPdfTitle = brand.name;
}

/** Takes the brand from the page's address, before anything is drawn. */
export function readBrandAtLoad(): void {
  const name = sanitizeBrandName(new URLSearchParams(location.search).get("brand"));
  if (!name || name === DEFAULT_BRAND) return;
  brand.name = name;
  titleWindow();
  nameExports();
}

interface BrandConfig {
  brandName?: unknown;
  calcModel?: unknown;
}

export function applyBrandConfig(config: BrandConfig | null | undefined): void {
  if (!config || typeof config !== "object") return;
  let changed = false;
  const name = typeof config.brandName === "string" ? sanitizeBrandName(config.brandName) : "";
  if (name) {
    brand.name = name;
    changed = true;
  }
  if (typeof config.calcModel === "string") {
    brand.calcModel = sanitizeBrandName(config.calcModel);
    changed = true;
  }
  if (!changed) return;
  titleWindow();
  const back = document.getElementById("btnBackWeb");
  if (back && back.dataset.bvBrand === undefined) back.title = brand.name;
  nameExports();
  window.dispatchEvent(
    new CustomEvent("zv:brand-change", { detail: { brandName: brand.name, calcModel: getCalcModel() } }),
  );
}

export const TavBrand = {
  get: () => brand.name,
  getCalcModel,
  isDefault: isDefaultBrand,
  /** The text with the product's name replaced by the brand. */
  format: (text?: string | null) => (text ?? "").replaceAll(DEFAULT_BRAND, () => brand.name),
  set: applyBrandConfig,
};
