interface VoiceTrack {
  enabled: boolean;
  stop(): void;
}

export interface VoiceStream {
  getTracks(): VoiceTrack[];
  getAudioTracks(): VoiceTrack[];
}

/** Both are passed on to the other side as they are. */
export type VoiceDescription = { type: string; sdp?: string };
export type VoiceCandidate = { candidate?: string; sdpMid?: string | null; sdpMLineIndex?: number | null };

export interface VoiceLineEvents {
  /** Once for each way that this side can be reached. */
  onCandidate: (candidate: VoiceCandidate) => void;
  onRemoteStream: (stream: VoiceStream) => void;
  onStateChange: () => void;
}

/** The direct line to one other device. */
export interface VoiceLine {
  /** "connected", "disconnected", "failed" and others on the way. */
  state(): string;
  addMicrophone(stream: VoiceStream): void;
  createOffer(): Promise<VoiceDescription>;
  createAnswer(): Promise<VoiceDescription>;
  setLocalDescription(description: VoiceDescription): Promise<void>;
  setRemoteDescription(description: VoiceDescription): Promise<void>;
  addCandidate(candidate: VoiceCandidate): Promise<void>;
  close(): void;
}

export interface WebRtc {
  /** Asks the user first, where that is still to do; a refusal fails. */
  openMicrophone: () => Promise<VoiceStream>;
  openLine: (iceServers: RTCIceServer[], events: VoiceLineEvents) => VoiceLine;
}
