/*
 * Meters the translated stretches of a call and sends both people the texts of each recorded turn.
 * Offers and declines leave the meter alone, while an accept opens a stretch and sets its warning
 * and limit timers, and an end closes it. All stretches of a call share one meter, which is
 * dropped when the call ends; that also silences timers still waiting.
 */
import { textField } from '../../../fields';
import { inLanguage } from '../../../language';
import { Refusal, type Service } from '../../../service';
import { takeTime } from '../../nutrition/records/thinking';
import { spokenTurns } from '../../miniapps/spokenTurns.seed';
import { callsOf, type VoiceCall } from './calls';

/** What one call may use, all its translations together. */
const LIMIT_MS = 5 * 60_000;
const WARNING_MS = 30_000;

interface Translation {
  /** Null while the two talk without it. */
  since: number | null;
  /**
   * Finished stretches only; the running one is added when `pause` closes it.
   */
  usedMs: number;
  turns: number;
}

/** Two people in a call who speak in turns, each in their own language. */
export function callTranslation(service: Service): void {
  const { world, now } = service;
  const calls = callsOf(service);
  const translations = new Map<VoiceCall, Translation>();
  calls.onEnd((call) => void translations.delete(call));

  function pause(call: VoiceCall): void {
    const translation = translations.get(call);
    if (!translation || translation.since === null) return;
    translation.usedMs += now() - translation.since;
    translation.since = null;
  }

  service.on('call:translate_offer', ({ userId }, { callId }) => {
    const call = calls.find(userId, callId);
    if ((translations.get(call)?.usedMs ?? 0) >= LIMIT_MS) calls.tellBoth(call, 'call:translate_limit_reached');
    else calls.tellOther(call, userId, 'call:translate_offer', {});
  });
  service.on('call:translate_decline', ({ userId }, { callId }) =>
    calls.tellOther(calls.find(userId, callId), userId, 'call:translate_decline', {}),
  );

  service.on('call:translate_accept', ({ userId }, { callId }) => {
    const call = calls.find(userId, callId);
    // Books a stretch that is still running before `since` is overwritten; otherwise a second
    // accept would lose its time.
    pause(call);
    const translation = translations.get(call) ?? { since: null, usedMs: 0, turns: 0 };
    const since = now();
    translation.since = since;
    translations.set(call, translation);
    calls.tellBoth(call, 'call:translate_accept');
    const left = LIMIT_MS - translation.usedMs;
    // The start time marks the stretch, so timers of an earlier one find another `since`, null or
    // no meter, and do nothing.
    const goesOn = () => translations.get(call)?.since === since;
    // With 120 000 ms used, 180 000 are left: the warning comes after 150 000 and the limit after
    // 180 000. With less than 30 000 left the warning comes at once.
    service.later(Math.max(0, left - WARNING_MS), () => goesOn() && calls.tellBoth(call, 'call:translate_warning'));
    service.later(left, () => {
      if (!goesOn()) return;
      pause(call);
      calls.tellBoth(call, 'call:translate_limit_reached');
    });
  });

  service.on('call:translate_end', ({ userId }, { callId }) => {
    const call = calls.find(userId, callId);
    pause(call);
    calls.tellOther(call, userId, 'call:translate_end', {});
  });

  service.route('POST', '/calls/:id/translate-turn', 'user', ({ userId, params, body }) => {
    const call = calls.find(userId, params.id);
    const translation = translations.get(call);
    if (!translation || translation.since === null) throw new Refusal(409, 'Aucune traduction en cours');
    if (!service.files.find(textField(body, 'audioUrl').split('/').at(-1)!)) throw new Refusal(404, 'Enregistrement introuvable');
    // The counter belongs to the call and wraps round, so successive turns walk through the seed
    // list and start again.
    const words = spokenTurns[translation.turns++ % spokenTurns.length]!;
    const listenerId = call.callerId === userId ? call.calleeId : call.callerId;
    const languageOf = (id: number) => world.users.get(id)?.preferred_language;
    // Not awaited: the request is answered at once and the texts follow as an event.
    void takeTime(service, 1500).then(() =>
      calls.tellBoth(call, 'call:translate_turn_result', {
        speakerId: userId,
        originalText: inLanguage(words, languageOf(userId)),
        translatedText: inLanguage(words, languageOf(listenerId)),
      }),
    );
    return {};
  });
}
