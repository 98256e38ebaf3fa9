export const clamp = (value: number, low: number, high: number): number =>
  Math.min(high, Math.max(low, value));

/** Where something begins that lies in a room from `first` to its end, as near to `wish` as it can. */
export const fitInto = (room: number, size: number, wish: number, first = 8): number =>
  clamp(wish, first, Math.max(first, room - size - 8));

export const toRadians = (degrees: number): number => (degrees * Math.PI) / 180;
export const toDegrees = (radians: number): number => (radians * 180) / Math.PI;
