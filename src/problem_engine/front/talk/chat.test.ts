/*
 * Checks withoutChat from both sides: talk behind a hurried problem goes, while problems with
 * short, talk-like words come back unchanged.
 */
import { expect, it } from "vitest";
import { withoutChat } from "./chat";

const PROBLEM = "cho tam giac abc vuong tai a, ab = 6cm. ke duong cao ah. tinh ah";

it.each([
  ". giai thich ki cho e voi vi mai kt 15p",
  " (thay em day ma em quen mat roi)",
  "\nCon hoc lop 8 hoi ma me chiu",
  " ai giai duoc minh tick cho",
  ", em ra 4,8 co dung khong a",
  ". sr máy chưa bật unikey",
  " tks mn",
])("leaves out %j behind a problem without marks", (talk) => {
  // A full stop ends the problem's own sentence and stays; a comma, bracket, space or line break
  // goes with the talk.
  expect(withoutChat(PROBLEM + talk)).toBe(PROBLEM + (talk.startsWith(".") ? "." : ""));
});

it.each([
  PROBLEM,
  "cho hinh thang abcd (ab // cd), e va f la trung diem ad va bc. tinh ef",
  "hình chóp cụt có cạnh đáy nhỏ a, chiều cao a",
  "cho tam giac abc. cm em vuong goc voi mf",
  "lay a tren ox, b tren oy. tinh em va ma",
  "các mệnh đề sau đúng hay sai? a) ab = ac",
])("keeps all of %j", (problem) => {
  expect(withoutChat(problem)).toBe(problem);
});
