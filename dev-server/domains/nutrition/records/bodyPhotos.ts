/*
 * Simulates the analysis of body photos for adults. A session starts with a first photo and waits
 * for the side view; the second photo sets off two timers that lead from pending through
 * processing to done. Each finished session gets the same prepared analysis, with a remark on
 * progress when an earlier one is already done. The store belongs to one call of bodyPhotos and is
 * shared by its routes and timers.
 */
import type { BodyAnalysis, BodyPhotoSession } from '../../../../src/nutrition/records/body/records';
import { dayField } from '../../../fields';
import { uploadedFile } from '../../../files';
import { OwnedRecords } from '../../../ownedRecords';
import { Refusal, type Service } from '../../../service';
import { profileOf } from '../tracking/profile';

const ADULT = 18;
/**
 * Counted from the side photo, like the next delay, and must stay the shorter of the two so that
 * "processing" can't replace "done".
 */
const STARTS_AFTER_MS = 1000;
const DONE_AFTER_MS = 9000;

/**
 * Shared by all sessions, so it is spread into a new object before the evolution is added.
 */
const analysis: BodyAnalysis = {
  body_type: 'mésomorphe',
  overall_impression: 'Une silhouette équilibrée, avec des épaules plus larges que la taille.',
  strengths: ['Bonne tenue du dos', 'Jambes toniques'],
  fat_zones: [
    { zone: 'Ventre', level: 'Modérée', note: 'Baisse en premier avec la marche' },
    { zone: 'Hanches', level: 'Faible' },
    { zone: 'Bras', level: 'Normale' },
  ],
  muscle_assessment: [
    { group: 'Jambes', level: 'Bien développé' },
    { group: 'Dos', level: 'Correct', note: 'À travailler avec des tirages' },
    { group: 'Bras', level: 'Insuffisant' },
  ],
  posture_notes: 'La tête avance un peu : lève l’écran à hauteur des yeux.',
  areas_to_work: ['Gainage deux fois par semaine', 'Haut du dos'],
  nutrition_implications: 'Des protéines à chaque repas aideront les bras et le dos.',
  recommended_macros_adjustment: { note: '+15 g de protéines par jour' },
  weekly_goal_suggestion: 'Trois marches de 40 minutes',
  motivation: 'Chaque semaine compte, même la plus petite.',
};

export function bodyPhotos(service: Service): void {
  const sessions = new OwnedRecords<BodyPhotoSession>(service);

  function checkAge(userId: number): void {
    const onAccount = service.world.users.get(userId)?.date_of_birth?.slice(0, 4);
    // The year in the nutrition profile comes first; the account's date of birth only fills in
    // when that is missing.
    const birthYear = profileOf(service, userId)?.birth_year ?? (onAccount && Number(onAccount));
    // The separate codes let a caller tell a missing year from an age that is too low.
    if (!birthYear) throw new Refusal(403, 'Année de naissance requise', 'birth_year_required');
    // Only years are compared: a difference of 17 is refused and 18 passes, whatever the month of
    // birth.
    if (new Date(service.now()).getFullYear() - birthYear < ADULT) throw new Refusal(403, 'Réservé aux adultes', 'adults_only');
  }

  service.route('GET', '/nutrition/body-photos', 'user', ({ userId }) => {
    checkAge(userId);
    return { photos: sessions.of(userId).toReversed() };
  });

  service.route('POST', '/nutrition/body-photos', 'user', (call) => {
    checkAge(call.userId);
    // The returned file is not used, so the session keeps no picture.
    uploadedFile(call, 'photo', 'image');
    return { photo: sessions.add(call.userId, { taken_at: dayField(call.body, 'taken_at'), analysis_status: 'waiting_side' }) };
  });

  service.route('POST', '/nutrition/body-photos/:id/side', 'user', (call) => {
    // There is no age check here, but a session can only come from the upload route, which has
    // one.
    const session = sessions.find(call.userId, call.params.id);
    uploadedFile(call, 'photo', 'image');
    if (session.analysis_status !== 'waiting_side') throw new Refusal(409, 'Cette session a déjà ses deux photos');
    // Set at once, so a repeated side photo meets the 409 and can't start a second pair of timers.
    session.analysis_status = 'pending';
    service.later(STARTS_AFTER_MS, () => (session.analysis_status = 'processing'));
    service.later(DONE_AFTER_MS, () => {
      // Must be worked out before this session becomes done, or it would count itself and no
      // session would ever be the first.
      const isFirst = !sessions.of(call.userId).some(({ analysis_status }) => analysis_status === 'done');
      const evolution = isFirst ? undefined : 'Le ventre est un peu plus plat que la dernière fois.';
      Object.assign(session, { analysis_status: 'done', ai_analysis: { ...analysis, evolution } });
    });
    return { photo: session };
  });

  service.route('DELETE', '/nutrition/body-photos/:id', 'user', ({ userId, params }) => {
    sessions.remove(userId, params.id);
    return {};
  });
}
