/**
 * A PDF file of pictures: one JPEG fills each page. Every offset in it counts bytes from the
 * start of the file, and all text is ASCII, so a text is as long as it has characters.
 */

/** The version, and bytes that tell programs that the file is not text. */
const HEADER = Uint8Array.of(
  ...[..."%PDF-1.4\n%"].map((sign) => sign.charCodeAt(0)),
  ...[0xe2, 0xe3, 0xcf, 0xd3, 0x0a],
);

/** The content of a base64 data URL. */
export function dataUrlToBytes(url: string): Uint8Array<ArrayBuffer> {
  const text = atob(url.slice(url.indexOf(",") + 1));
  const bytes = new Uint8Array(text.length);
  for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
  return bytes;
}

const sizeOf = (part: string | Blob): number => (typeof part === "string" ? part.length : part.size);

interface Size {
  width: number;
  height: number;
}

/** The pages have one size, in points, and so have the pictures, in pixels. */
export function buildMultiPagePdfBlob(jpegs: readonly Blob[], page: Size, picture: Size): Blob {
  const width = page.width.toFixed(2);
  const height = page.height.toFixed(2);
  const fillPage = `q\n${width} 0 0 ${height} 0 0 cm\n/Im0 Do\nQ\n`;
  const file: BlobPart[] = [HEADER];
  const offsets: number[] = [];
  let length = HEADER.length;

  const write = (part: string | Blob): void => {
    file.push(part);
    length += sizeOf(part);
  };
  /** Objects are numbered from 1 in the order in which they are written. */
  const writeObject = (...content: (string | Blob)[]): void => {
    offsets.push(length);
    for (const part of [`${offsets.length} 0 obj\n`, ...content, "\nendobj\n"]) write(part);
  };
  const writeStream = (fields: string, stream: string | Blob): void =>
    writeObject(`<< ${fields}/Length ${sizeOf(stream)} >>\nstream\n`, stream, "\nendstream");

  const pageNumber = (i: number): number => 3 + 3 * i;
  const references = jpegs.map((_, i) => `${pageNumber(i)} 0 R`).join(" ");
  writeObject("<< /Type /Catalog /Pages 2 0 R >>");
  writeObject(`<< /Type /Pages /Kids [${references}] /Count ${jpegs.length} >>`);
  jpegs.forEach((jpeg, i) => {
    const number = pageNumber(i);
    const resources = `<< /ProcSet [/PDF /ImageC] /XObject << /Im0 ${number + 2} 0 R >> >>`;
    writeObject(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] `,
      `/Resources ${resources} /Contents ${number + 1} 0 R >>`,
    );
    writeStream("", fillPage);
    writeStream(
      `/Type /XObject /Subtype /Image /Width ${picture.width} /Height ${picture.height} ` +
        "/ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode ",
      jpeg,
    );
  });

  const table = length;
  const entries = offsets.length + 1;
  write(`xref\n0 ${entries}\n0000000000 65535 f \n`);
  for (const offset of offsets) write(`${String(offset).padStart(10, "0")} 00000 n \n`);
  write(`trailer\n<< /Size ${entries} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`);
  return new Blob(file, { type: "application/pdf" });
}
