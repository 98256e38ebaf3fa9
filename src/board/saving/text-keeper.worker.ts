/** The worker in which the texts of the notebooks are kept and written. */
import { takeOrders } from "../../common/worker-orders";
import { writeTexts } from "./text-keeper";

takeOrders(writeTexts);
