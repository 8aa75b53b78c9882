/*
 * Answers an uploaded recording with a fixed transcript and fixed insights, after a pause if the
 * service is lively. Transcript, time and insights are saved in the user's profile, while the
 * weight and activity level heard are merely sent back as updates to the profile.
 */
import type { NutritionProfile, VoiceInsights } from '../../../../src/nutrition/records/profile/records';
import { uploadedFile } from '../../../files';
import type { Service } from '../../../service';
import { changeProfile } from '../tracking/profile';
import { takeTime } from './thinking';

/** Nobody listens to the recording: everybody is heard to say this. */
const memoir =
  'Je travaille assis et je cours deux fois par semaine. Je pèse 74 kilos et demi, je mange peu de viande et je suis souvent fatigué l’après-midi.';
const insights: VoiceInsights = {
  potential_deficiencies: ['Fer', 'Vitamine B12'],
  health_concerns: ['Fatigue l’après-midi'],
};
/**
 * Has to agree with the transcript, where "74 kilos et demi" is 74.5.
 */
const heard: NutritionProfile = { weight_kg: 74.5, activity_level: 'light' };

export function voiceMemoir(service: Service): void {
  service.route('POST', '/nutrition/voice-memoir', 'user', async (call) => {
    // The result is not used. Standing first, the call leaves the profile untouched if it throws.
    uploadedFile(call, 'audio', 'audio');
    await takeTime(service, 3000);
    changeProfile(service, call.userId, {
      voice_memoir: memoir,
      voice_memoir_at: new Date(service.now()).toISOString(),
      voice_insights: insights,
    });
    return { memoir, insights, profile_updates: heard };
  });
}
