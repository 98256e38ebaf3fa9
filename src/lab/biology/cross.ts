/**
 * What comes of a cross. A gamete is typed as its genes in a row, "Ab", and one allele of each
 * parent meets at each place. Genes on the sex chromosome follow its letter: "Xa", "AXb". In what
 * is made of them a ^ stands before every raised letter: "X^a".
 */

/** Those of five pairs of genes. */
const MAX_GAMETES = 32;

export const punnettCells = (typed = ""): string[] =>
  (typed || "A,a")
    .split(",")
    .map((gamete) => gamete.trim())
    .filter(Boolean)
    .slice(0, MAX_GAMETES);

export const genesOf = (gamete: string): string[] =>
  (gamete.match(/X.*|.(?:\^.)*/gu) ?? []).map((gene) =>
    gene.startsWith("X") ? Array.from(gene.replaceAll("^", "")).join("^") : gene,
  );

const isRecessive = (gene: string): boolean => /\p{Ll}$/u.test(gene);
const isXY = (a: string, b: string): boolean => a.startsWith("X") && b.startsWith("Y");

/** The dominant allele comes first, and X before Y. */
const inOrder = (a: string, b: string): string =>
  isXY(b, a) || (isRecessive(a) && !isRecessive(b) && !isXY(a, b)) ? b + a : a + b;

/** Of a gamete of the mother and one of the father. */
export function genotype(egg: string, sperm: string): string {
  const [a, b] = [genesOf(egg), genesOf(sperm)];
  return Array.from({ length: Math.max(a.length, b.length) }, (_, i) => inOrder(a[i] ?? "", b[i] ?? "")).join(
    "",
  );
}
