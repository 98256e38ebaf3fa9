/**
 * Pictures of problems on their way into the dialog: checked, decoded, made smaller, cut and encoded, in a worker too.
 * Each operation fails with an error whose message is meant for the user.
 */
import { readDataUrl } from "../../common/files";
import { clamp } from "../../common/number";
import { type OcrImageMeta, type OcrPrepareOptions, preprocessRgbaForOcr } from "./ocr-pixels";

/**
 * Compared after straightType, so a file declared as "image/jpg" passes as "image/jpeg". Data URLs
 * don't use this list; the pattern in parseImageDataUrl must allow the same types.
 */
const ACCEPTED_IMAGE_TYPES = ["image/png", "image/jpeg", "image/webp"];
const MAX_FILE_MB = 10;
/**
 * In pixels, for the longer side. Smaller pictures are not enlarged, and cropDataUrl does not
 * apply this limit.
 */
const MAX_IMAGE_EDGE = 2048;
/** A larger encoding is done again as a stronger JPEG. */
const REENCODE_BYTES = 3 * 1024 * 1024;
/**
 * For the first JPEG. The two lower qualities come into play when the first encoding exceeds
 * REENCODE_BYTES.
 */
const QUALITY = 0.92;
const STRONG_QUALITY = 0.72;
const STRONGER_QUALITY = 0.7;

export interface EncodedImage {
  readonly mediaType: string;
  readonly base64: string;
  readonly dataUrl: string;
}

interface SizedImage extends EncodedImage {
  readonly width: number;
  readonly height: number;
}

export interface OcrImagePair {
  /** The whole picture, at most 2048 pixels long. */
  readonly original: SizedImage;
  /** The copy prepared for text recognition. */
  readonly ocr: SizedImage;
  readonly meta: OcrImageMeta;
}

/** In fractions of the picture's width and height. */
export interface CropRectangle {
  /**
   * cropArea returns this same shape in whole pixels, so check which of the two units a value is
   * in before passing it on.
   */
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}

export async function preprocessImageFile(file: File): Promise<EncodedImage> {
  const { surface, mime } = await openFile(file);
  return unsized(await encodeImage(surface, mime));
}

export async function preprocessImageFileForOcr(
  file: File,
  options?: OcrPrepareOptions,
): Promise<OcrImagePair> {
  const { surface, mime } = await openFile(file);
  return makePair(surface, mime, options);
}

export async function preprocessDataUrl(dataUrl: string, maxEdge = MAX_IMAGE_EDGE): Promise<EncodedImage> {
  const { surface, mime } = await openDataUrl(dataUrl, maxEdge);
  return unsized(await encodeImage(surface, mime, STRONGER_QUALITY));
}

export async function preprocessDataUrlForOcr(
  dataUrl: string,
  maxEdge = MAX_IMAGE_EDGE,
  options?: OcrPrepareOptions,
): Promise<OcrImagePair> {
  const { surface, mime } = await openDataUrl(dataUrl, maxEdge);
  return makePair(surface, mime, options);
}

export async function cropDataUrl(dataUrl: string, rectangle: CropRectangle): Promise<SizedImage> {
  const { blob, mime } = parseImageDataUrl(dataUrl);
  // Decoded at full size, without scaleToFit, so the part keeps the detail of the source.
  const picture = await decodeImage(blob, true);
  try {
    const part = cropArea(picture, rectangle);
    const surface = new OffscreenCanvas(part.w, part.h);
    const context = contextOf(surface);
    // The smallest part may reach beyond the picture: there the paper is white.
    context.fillStyle = "#ffffff";
    context.fillRect(0, 0, part.w, part.h);
    // Takes the white away again where the picture will lie, so that clear pixels of a PNG stay
    // clear. White remains in the margin beyond the picture.
    context.clearRect(-part.x, -part.y, picture.width, picture.height);
    context.drawImage(picture, -part.x, -part.y);
    return await encodeImage(surface, mime);
  } finally {
    picture.close();
  }
}

/** The part in pixels, never empty. */
function cropArea(picture: { width: number; height: number }, rectangle: CropRectangle): CropRectangle {
  // A start of at most 0.98 leaves room for the smallest share of 0.02. In a picture 400 pixels
  // wide, x = 0.99 becomes 0.98, which is pixel 392; the width of 0.02 would be 8 pixels and is
  // raised to 16, so the part ends at 408, 8 pixels beyond the picture.
  const x = clamp(rectangle.x, 0, 0.98);
  const y = clamp(rectangle.y, 0, 0.98);
  const w = clamp(rectangle.w, 0.02, 1 - x);
  const h = clamp(rectangle.h, 0.02, 1 - y);
  return {
    x: Math.floor(x * picture.width),
    y: Math.floor(y * picture.height),
    w: Math.max(16, Math.round(w * picture.width)),
    h: Math.max(16, Math.round(h * picture.height)),
  };
}

// ---------------------------------------------------------------------------------------------------------------
// Reading

const straightType = (type: string): string => type.toLowerCase().replace("image/jpg", "image/jpeg");

function parseImageDataUrl(dataUrl: string): { blob: Blob; mime: string } {
  // Without a match both names are undefined, and the check below refuses the text. Spaces around
  // the URL are trimmed, but a space or line break within the payload makes it invalid.
  const [, type, payload] = /^data:(image\/(?:png|jpe?g|webp));base64,(\S+)$/i.exec(dataUrl.trim()) ?? [];
  if (!type || !payload) throw new Error("Data URL ảnh không hợp lệ (chỉ hỗ trợ PNG, JPEG, WEBP base64).");
  const mime = straightType(type);
  // atob gives one character per byte, so the character codes are the bytes themselves.
  const bytes = Uint8Array.from(atob(payload), (char) => char.charCodeAt(0));
  return { blob: new Blob([bytes], { type: mime }), mime };
}

const BROKEN_FILE = "Tệp ảnh này bị hỏng nên Kelvo không mở được. Bạn thử ảnh khác nhé!";

/**
 * The flag changes nothing but the wording of the error; the decoder's own message is replaced.
 */
const decodeImage = (blob: Blob, isDataUrl: boolean): Promise<ImageBitmap> =>
  createImageBitmap(blob).catch(() => {
    throw new Error(isDataUrl ? "Không giải mã được ảnh từ data URL." : BROKEN_FILE);
  });

interface OpenPicture {
  readonly surface: OffscreenCanvas;
  readonly mime: string;
}

async function openFile(file: File): Promise<OpenPicture> {
  const mime = straightType(file.type);
  // Looks at the declared type alone, before anything is decoded. A file with an empty type is
  // refused here; one whose content does not decode fails later in decodeImage.
  if (!ACCEPTED_IMAGE_TYPES.includes(mime)) throw new Error("Chỉ hỗ trợ PNG, JPEG, WEBP.");
  if (file.size > MAX_FILE_MB * 1024 * 1024)
    throw new Error(`Ảnh quá lớn (> ${MAX_FILE_MB} MB). Crop hoặc resize trước.`);
  return { surface: await scaleToFit(file, MAX_IMAGE_EDGE, false), mime };
}

async function openDataUrl(dataUrl: string, maxEdge: number): Promise<OpenPicture> {
  const { blob, mime } = parseImageDataUrl(dataUrl);
  return { surface: await scaleToFit(blob, maxEdge, true), mime };
}

/**
 * Keeps the proportions: with a limit of 2048, a picture of 4096 by 1000 is halved to 2048 by 500.
 */
async function scaleToFit(blob: Blob, maxEdge: number, isDataUrl: boolean): Promise<OffscreenCanvas> {
  const picture = await decodeImage(blob, isDataUrl);
  try {
    const longer = Math.max(picture.width, picture.height);
    const scale = longer > maxEdge ? maxEdge / longer : 1;
    const width = Math.max(1, Math.round(picture.width * scale));
    // A very thin picture would otherwise round to nothing: 5000 by 1 at a limit of 2048 gives a
    // height of 0.41, and a canvas without height cannot be encoded.
    const height = Math.max(1, Math.round(picture.height * scale));
    const surface = new OffscreenCanvas(width, height);
    contextOf(surface).drawImage(picture, 0, 0, width, height);
    return surface;
  } finally {
    picture.close();
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Writing

function contextOf(surface: OffscreenCanvas): OffscreenCanvasRenderingContext2D {
  // A canvas hands out the same 2D context on each call, so later callers find what was drawn
  // before. The option is a hint for reading pixels back, as makePair does.
  const context = surface.getContext("2d", { willReadFrequently: true });
  if (!context) throw new Error("Không tạo được canvas 2D context");
  return context;
}

/** PNG stays PNG, everything else becomes JPEG. */
async function encodeImage(
  surface: OffscreenCanvas,
  sourceType: string,
  strongQuality = STRONG_QUALITY,
): Promise<SizedImage> {
  let blob =
    sourceType === "image/png"
      ? await surface.convertToBlob({ type: "image/png" })
      : await toJpeg(surface, QUALITY);
  // This applies to PNG too: a large one becomes a JPEG and loses its transparency. That is why
  // mediaType is taken from the blob and not from sourceType. There is one retry, and its result
  // is not measured again.
  if (blob.size > REENCODE_BYTES) blob = await toJpeg(surface, strongQuality);
  const dataUrl = await readDataUrl(blob);
  const base64 = dataUrl.slice(dataUrl.indexOf(",") + 1);
  return { mediaType: blob.type, base64, dataUrl, width: surface.width, height: surface.height };
}

/** A JPEG knows no transparency: what is clear would turn black. */
function toJpeg(surface: OffscreenCanvas, quality: number): Promise<Blob> {
  const context = contextOf(surface);
  context.save();
  // Paints behind what is already there; in the default mode the white would cover the picture.
  // The surface itself stays opaque afterwards, since restore brings back the settings and not the
  // pixels.
  context.globalCompositeOperation = "destination-over";
  context.fillStyle = "#ffffff";
  context.fillRect(0, 0, surface.width, surface.height);
  context.restore();
  return surface.convertToBlob({ type: "image/jpeg", quality });
}

const unsized = ({ mediaType, base64, dataUrl }: SizedImage): EncodedImage => ({
  mediaType,
  base64,
  dataUrl,
});

async function makePair(
  surface: OffscreenCanvas,
  mime: string,
  options?: OcrPrepareOptions,
): Promise<OcrImagePair> {
  // Must come before the surface is encoded: toJpeg fills its clear pixels with white, and the
  // recognition copy would then start from other pixels than those of the opened picture.
  const pixels = contextOf(surface).getImageData(0, 0, surface.width, surface.height);
  const { image, meta } = preprocessRgbaForOcr(pixels, options);
  // Sized by the prepared image, which need not have the size of the surface. It is encoded as PNG
  // to avoid JPEG blur around the letters, unless it exceeds REENCODE_BYTES.
  const prepared = new OffscreenCanvas(image.width, image.height);
  contextOf(prepared).putImageData(new ImageData(image.data, image.width, image.height), 0, 0);
  return {
    original: await encodeImage(surface, mime),
    ocr: await encodeImage(prepared, "image/png"),
    meta,
  };
}
