/** What came with a notification; a field counts only when it has the form that its reader expects. */
export interface PushPayload {
  type: string;
  [field: string]: unknown;
}

export interface IncomingCallData {
  callId: number;
  callerId: number;
  callerName: string;
  /** Which account of this device is called; the active one when absent. */
  recipientUserId?: number;
}

/** How long a call rings; whoever comes later has missed it. */
export const RINGING_MS = 45_000;

/** Push services turn numbers into texts on the way. */
export function positiveId(value: unknown): number | null {
  const id = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof id === 'number' && Number.isInteger(id) && id > 0 ? id : null;
}

export const textOr = <Other>(value: unknown, other: Other): string | Other => (typeof value === 'string' ? value : other);

export function parseIncomingCallData(data: unknown): IncomingCallData | null {
  const { type, callId, callerId, callerName, recipientUserId } = (data ?? {}) as Record<string, unknown>;
  const [call, caller, recipient] = [callId, callerId, recipientUserId].map(positiveId);
  return type === 'incoming_call' && call && caller
    ? { callId: call, callerId: caller, callerName: textOr(callerName, ''), ...(recipient && { recipientUserId: recipient }) }
    : null;
}
