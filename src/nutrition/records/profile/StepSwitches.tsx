import { useFromPhone } from '@/core/hooks/useFromPhone';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import {
  isHealthSourceEnabled,
  requestHealthPermission,
  setHealthSourceEnabled,
} from '@/nutrition/shared/steps/healthSource';
import { isPedometerEnabled } from '@/nutrition/shared/steps/steps';
import { SWITCH_KEY } from '@/nutrition/shared/steps/stepSync';
import { usePedometer } from '@/nutrition/shared/steps/usePedometer';
import { secureStorage } from '@/platform/secureStorage';

/** Where steps come from, on a phone that counts them; both switches take effect at once. */
export function StepSwitches() {
  const { isAvailable } = usePedometer();
  const [isCounting, setIsCounting] = useFromPhone(true, isPedometerEnabled);
  const [usesHealth, setUsesHealth] = useFromPhone(false, isHealthSourceEnabled);

  function switchCounter(isOn: boolean): void {
    setIsCounting(isOn);
    secureStorage.setItem(SWITCH_KEY, String(isOn)).catch(() => {});
  }

  async function switchHealth(isWanted: boolean): Promise<void> {
    const isOn = isWanted && (await requestHealthPermission());
    setUsesHealth(isOn);
    await setHealthSourceEnabled(isOn);
  }

  if (!isAvailable) return null;
  return (
    <>
      <Section>
        <SwitchRow
          title="👟 Compteur de pas"
          detail="Utilise la puce de ton téléphone — aucun impact sur la batterie"
          value={isCounting}
          onChange={switchCounter}
        />
      </Section>
      <Section>
        <SwitchRow
          title="❤️ Connexion Santé"
          detail="Optionnel : lit tes pas dans Connexion Santé (montre, autres applis) et garde le plus élevé des deux totaux — jamais additionnés."
          value={usesHealth}
          onChange={(isOn) => void switchHealth(isOn)}
        />
      </Section>
    </>
  );
}
