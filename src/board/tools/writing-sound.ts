/**
 * The scratch of the pen on the paper, made live from filtered noise: the faster and harder
 * one writes, the louder it is, and every pen has a tone of its own. Only in the apps, and
 * silent until it is switched on.
 */
import { byId, el } from "../../common/el";
import { readNumber, readSwitch, writeSwitch, writeText } from "../../common/storage";
import { isPen, penOf } from "../core/ink/pens";
import { NATIVE } from "../core/setting";
import { state } from "../core/state";
import "./writing-sound.css";

/** A mouse reports half pressure, and some screens none. */
const pressing = (pressure: number): number => (pressure === 0 || pressure === 0.5 ? 0.6 : pressure);

/** How a pen sounds at a speed in pixels per millisecond. */
export function soundAt(pen: string, speed: number, pressure: number, volume: number) {
  const { frequency, volume: own } = penOf(pen).sound;
  return {
    frequency: frequency * (0.85 + Math.min(0.5, 0.25 * speed)),
    level: Math.min(1, 0.9 * speed) * (0.5 + 0.7 * pressing(pressure)) * own * volume * 0.55,
  };
}

let isOn = readSwitch("zvAsmr", false);
let volume = readNumber("zvAsmrVol", (n) => n >= 0.1 && n <= 1, 0.6);

interface Sound {
  output: AudioContext;
  band: BiquadFilterNode;
  grain: GainNode;
  master: GainNode;
}

const NOISE_SECONDS = 2;

/** Noise with more low tones than a hiss has. */
function fillWithNoise(samples: Float32Array): void {
  let low = 0;
  for (let i = 0; i < samples.length; i++) {
    const white = 2 * Math.random() - 1;
    low = 0.92 * low + 0.08 * white;
    samples[i] = 0.6 * white + 1.4 * low;
  }
}

function buildSound(): Sound {
  const output = new AudioContext();
  const buffer = output.createBuffer(1, NOISE_SECONDS * output.sampleRate, output.sampleRate);
  fillWithNoise(buffer.getChannelData(0));
  const noise = new AudioBufferSourceNode(output, { buffer, loop: true });
  const high = new BiquadFilterNode(output, { type: "highpass", frequency: 500 });
  const band = new BiquadFilterNode(output, { type: "bandpass" });
  const grain = new GainNode(output);
  const master = new GainNode(output, { gain: 0 });
  noise.connect(high).connect(band).connect(grain).connect(master).connect(output.destination);
  noise.start();
  return { output, band, grain, master };
}

/** Made when it is first needed; between strokes it plays silence. */
let sound: Sound | undefined;

function wakeSound(): void {
  sound ??= buildSound();
  // Refused before the first click on the page; the next press asks again.
  if (sound.output.state === "suspended") sound.output.resume().catch(() => undefined);
}

/** `pace` is the time in seconds in which most of the way is gone. */
function approach(param: AudioParam, target: number, pace: number): void {
  param.setTargetAtTime(target, sound?.output.currentTime ?? 0, pace);
}

const IDLE_MS = 70;
let stroke: { x: number; y: number; time: number; pen: string } | null = null;
let idle: ReturnType<typeof setTimeout> | undefined;

function fadeOut(pace: number): void {
  if (sound) approach(sound.master.gain, 0, pace);
}

function onPress({ clientX: x, clientY: y, timeStamp: time }: PointerEvent): void {
  if (!isOn || !isPen(state.tool)) return;
  wakeSound();
  stroke = { x, y, time, pen: state.tool };
}

function onMove({ clientX: x, clientY: y, timeStamp: time, pressure }: PointerEvent): void {
  if (!stroke || !isOn || !sound) return;
  const { pen } = stroke;
  const speed = Math.hypot(x - stroke.x, y - stroke.y) / Math.max(4, time - stroke.time);
  stroke = { x, y, time, pen };
  const { frequency, level } = soundAt(pen, speed, pressure, volume);
  const { q, rough } = penOf(pen).sound;
  sound.band.Q.value = q;
  approach(sound.band.frequency, frequency, 0.03);
  approach(sound.master.gain, level, 0.025);
  approach(sound.grain.gain, 1 - 0.6 * rough + Math.random() * 1.1 * rough, 0.008);
  clearTimeout(idle);
  idle = setTimeout(fadeOut, IDLE_MS, 0.04);
}

function onRelease(): void {
  stroke = null;
  fadeOut(0.05);
}

function buildControls(): HTMLElement {
  const toggle: HTMLButtonElement = el(
    "button",
    {
      id: "asmrOn",
      class: "to-row",
      attrs: { role: "switch", "aria-checked": String(isOn) },
      onclick: () => {
        isOn = !isOn;
        toggle.setAttribute("aria-checked", String(isOn));
        writeSwitch("zvAsmr", isOn);
        if (isOn) wakeSound();
      },
    },
    el("span", {}, "Âm thanh viết ASMR", el("small", {}, "tiếng ngòi bút theo từng loại bút")),
    el("span", { class: "switch" }),
  );
  const slider: HTMLInputElement = el("input", {
    id: "asmrVol",
    type: "range",
    min: "0.1",
    max: "1",
    step: "0.05",
    title: "Âm lượng",
    oninput: () => {
      volume = Number(slider.value);
      writeText("zvAsmrVol", slider.value);
    },
  });
  slider.value = String(volume);
  return el("div", { class: "writing-sound" }, toggle, slider);
}

export function startWritingSound(): void {
  if (!NATIVE) return;
  byId("penGrid").before(buildControls());
  const passive = { passive: true };
  byId("boardCanvas").addEventListener("pointerdown", onPress, passive);
  window.addEventListener("pointermove", onMove, passive);
  for (const end of ["pointerup", "pointercancel"] as const) window.addEventListener(end, onRelease, passive);
}
