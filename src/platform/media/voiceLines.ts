/*
 * Builds voice lines over WebRTC from the few parts that differ between phone and browser. Each
 * line wraps one connection: its events go out through the callbacks given at opening, and
 * descriptions and candidates go in and out as plain data for the caller to pass on.
 */
import type { VoiceCandidate, VoiceDescription, VoiceStream, WebRtc } from './webrtc.types';

/** What phone and browser offer alike. */
interface Parts {
  Connection: typeof RTCPeerConnection;
  devices: () => Pick<MediaDevices, 'getUserMedia'>;
  /** Lets the other side be heard, where the system doesn't by itself; returns how to stop. */
  play?: (stream: MediaStream) => () => void;
}

/**
 * A description can be a platform object whose fields are getters, which spreading would lose; the
 * copy has them as its own.
 */
const plain = ({ type, sdp }: RTCSessionDescriptionInit): VoiceDescription => ({ type, sdp });

export const createWebRtc = ({ Connection, devices, play }: Parts): WebRtc => ({
  openMicrophone: async () => devices().getUserMedia({ audio: true, video: false }),
  openLine(iceServers, { onCandidate, onRemoteStream, onStateChange }) {
    const connection = new Connection({ iceServers });
    let silence = () => {};
    connection.addEventListener('icecandidate', ({ candidate }) => {
      // The last event carries none.
      if (candidate?.candidate) onCandidate(candidate.toJSON());
    });
    // Each track raises this event, so two tracks of one stream come here twice. What played
    // before is stopped first, or it would be heard twice. Without `play`, `silence` stays as it
    // was and does nothing.
    connection.addEventListener('track', ({ streams: [stream] }) => {
      if (!stream) return;
      silence();
      silence = play?.(stream) ?? silence;
      onRemoteStream(stream);
    });
    connection.addEventListener('connectionstatechange', onStateChange);
    return {
      state: () => connection.connectionState,
      addMicrophone(stream: VoiceStream) {
        for (const track of stream.getTracks()) connection.addTrack(track as MediaStreamTrack, stream as MediaStream);
      },
      createOffer: async () => plain(await connection.createOffer()),
      createAnswer: async () => plain(await connection.createAnswer()),
      setLocalDescription: (description: VoiceDescription) =>
        connection.setLocalDescription(description as RTCSessionDescriptionInit),
      setRemoteDescription: (description: VoiceDescription) =>
        connection.setRemoteDescription(description as RTCSessionDescriptionInit),
      addCandidate: (candidate: VoiceCandidate) => connection.addIceCandidate(candidate),
      // Closing raises no state change on this side, so `onStateChange` doesn't tell the caller
      // about it.
      close() {
        silence();
        connection.close();
      },
    };
  },
});
