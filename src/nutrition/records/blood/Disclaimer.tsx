import { StyleSheet } from 'react-native';
import { useFromPhone } from '@/core/hooks/useFromPhone';
import { CheckRow } from '@/core/ui/fields/CheckRow';
import { secureStorage } from '@/platform/secureStorage';
import { Notice } from '../frame/Notice';

const ACKNOWLEDGED_KEY = 'nutrition_blood_disclaimer_ack';

/** Whether somebody on this phone has read what the AI can't do. */
export function useDisclaimer() {
  const [isRead, setIsRead] = useFromPhone(false, async () => (await secureStorage.getItem(ACKNOWLEDGED_KEY)) === '1');
  const acknowledge = (): void => {
    setIsRead(true);
    secureStorage.setItem(ACKNOWLEDGED_KEY, '1').catch(() => {});
  };
  return { isRead, acknowledge };
}

const text = [
  "Les résultats et l'analyse de l'assistant IA sont fournis à titre informatif uniquement.",
  "Ils ne remplacent en aucun cas l'avis d'un médecin ou d'un professionnel de santé.",
  "L'IA peut commettre des erreurs d'interprétation. Consultez toujours votre médecin avant de modifier votre alimentation ou votre traitement.",
].join('\n');

export function Disclaimer({ isRead, acknowledge }: ReturnType<typeof useDisclaimer>) {
  return (
    <Notice tone="orange" title="⚠️ Information importante" text={text} style={styles.box}>
      {isRead ? <CheckRow label="Compris" checked /> : <CheckRow label="J'ai lu et compris" checked={false} onPress={acknowledge} />}
    </Notice>
  );
}

const styles = StyleSheet.create({ box: { paddingBottom: 4 } });
