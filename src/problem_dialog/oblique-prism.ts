export const tryObliquePrism = (): undefined => undefined;
