import type { Recorder } from './recorder.types';

const SILENCE = -160;

const EXTENSIONS: Record<string, string> = { 'audio/webm': '.webm', 'audio/mp4': '.m4a', 'audio/ogg': '.ogg' };

/** The level of what the microphone hears, measured like the phone's. */
function measure(stream: MediaStream) {
  const context = new AudioContext();
  const analyser = context.createAnalyser();
  context.createMediaStreamSource(stream).connect(analyser);
  const samples = new Float32Array(analyser.fftSize);
  return {
    level() {
      analyser.getFloatTimeDomainData(samples);
      const power = samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length;
      return power > 0 ? Math.max(SILENCE, 10 * Math.log10(power)) : SILENCE;
    },
    end: () => void context.close(),
  };
}

const openMicrophone = () => navigator.mediaDevices.getUserMedia({ audio: true });

const silence = (stream: MediaStream) => {
  for (const track of stream.getTracks()) track.stop();
};

export const recorder: Recorder = {
  async askPermission() {
    try {
      silence(await openMicrophone());
      return true;
    } catch (failure) {
      if ((failure as Error).name === 'NotAllowedError' || !navigator.mediaDevices) return false;
      throw failure;
    }
  },
  async start({ web, isMeteringEnabled }) {
    const stream = await openMicrophone();
    let machine: MediaRecorder;
    try {
      machine = new MediaRecorder(stream, {
        ...(MediaRecorder.isTypeSupported(web.mimeType) ? { mimeType: web.mimeType } : {}),
        audioBitsPerSecond: web.bitsPerSecond,
      });
      machine.start();
    } catch (failure) {
      silence(stream);
      throw failure;
    }
    const meter = isMeteringEnabled ? measure(stream) : null;
    const parts: Blob[] = [];
    machine.addEventListener('dataavailable', ({ data }) => parts.push(data));
    // Unplugging the microphone ends the recording before anybody stops it.
    const ended = new Promise((resolve) => machine.addEventListener('stop', resolve));
    return {
      level: () => meter?.level(),
      async stop() {
        if (machine.state !== 'inactive') machine.stop();
        await ended;
        meter?.end();
        silence(stream);
        const mimeType = (machine.mimeType || parts[0]?.type || web.mimeType).split(';', 1)[0]!;
        const clip = new Blob(parts, { type: mimeType });
        return clip.size > 0 ? { uri: URL.createObjectURL(clip), extension: EXTENSIONS[mimeType] ?? '.webm', mimeType } : null;
      },
    };
  },
};
