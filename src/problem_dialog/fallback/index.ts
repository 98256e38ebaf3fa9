export { solveOxy2D } from "./oxy";
