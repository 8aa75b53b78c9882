import { useState, useSyncExternalStore, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { discardFile } from '@/platform/files/localFile';
import { CameraSheet } from '../camera/CameraSheet';
import { StillCamera } from '../camera/StillCamera';
import { BarcodeFinder } from './BarcodeFinder';
import { fetchProductByBarcode } from './foodDatabase';
import { confirmPortion, type ScanConfirmation } from './product';
import { ProductPage } from './ProductPage';
import { createScanner } from './scannerState';

interface BarcodeScannerModalProps {
  onClose: () => void;
  /** The host closes the scanner. */
  onConfirm: (confirmation: ScanConfirmation) => void;
  confirmLabel?: string;
}

/** From a packet in the hand to a portion with its values; each opening begins anew. */
export function BarcodeScannerModal({ onClose, onConfirm, confirmLabel = 'Ajouter ce repas' }: BarcodeScannerModalProps) {
  const { token } = useAuth();
  const eater = useLoaded(['food profile'], nutritionApi.getProfile, { staysHeld: true });
  const profile = eater.data?.profile;
  const [scanner] = useState(() => createScanner(fetchProductByBarcode));
  const state = useSyncExternalStore(scanner.subscribe, scanner.getState);

  function readLabel(uri: string): void {
    if (!token) return;
    scanner.readLabel(() => nutritionApi.readNutritionLabel(token, uri).finally(() => discardFile(uri)));
  }

  return (
    <CameraSheet
      title={state.page === 'confirm' ? 'Produit trouvé' : 'Scanner un code-barres'}
      reason="L'accès à la caméra est requis pour scanner un code-barres."
      onClose={onClose}
    >
      {(camera) => {
        switch (state.page) {
          case 'scanning':
            return <BarcodeFinder camera={camera} onBarcode={scanner.takeBarcode} />;
          case 'loading':
            return <Waiting text="Recherche du produit..." />;
          case 'label_loading':
            return <Waiting text="Lecture de l'étiquette..." />;
          case 'not_found':
            return (
              <Notice icon="🔍" title="Produit non trouvé" text="Ce produit n'est pas encore dans la base Open Food Facts.">
                {token ? (
                  <Button label="📷 Photographier le tableau nutritionnel" onPress={scanner.openLabelCamera} />
                ) : null}
                <Button variant="outline" label="Réessayer le scan" onPress={scanner.reset} />
              </Notice>
            );
          case 'error':
            return (
              <Notice
                icon="⚠️"
                title="Erreur de connexion"
                text="Vérifiez votre connexion Internet et réessayez."
              >
                <Button label="Réessayer" onPress={scanner.reset} />
              </Notice>
            );
          case 'label_camera':
            return (
              <StillCamera
                camera={camera}
                hint="Photographiez le tableau nutritionnel de l'étiquette"
                onPicture={readLabel}
                onFailure={scanner.failLabel}
              />
            );
          case 'label_error':
            return (
              <Notice
                icon="📋"
                title="Étiquette illisible"
                text="L'IA n'a pas pu lire le tableau nutritionnel. Essayez de mieux cadrer ou rapprochez-vous."
              >
                <Button label="Réessayer" onPress={scanner.openLabelCamera} />
                <Button variant="outline" label="Fermer" onPress={onClose} />
              </Notice>
            );
          case 'confirm':
            return (
              <ProductPage
                product={state.product}
                portion={state.portion}
                keepsKosher={profile?.dietary_tags?.includes('Casher') === true}
                allergens={profile?.allergens ?? []}
                onCheckAllergens={eater.data || !eater.failure ? undefined : () => void eater.reload()}
                onStep={scanner.stepPortion}
                onRescan={scanner.reset}
                confirmLabel={confirmLabel}
                onConfirm={() => onConfirm(confirmPortion(state.product, state.portion))}
              />
            );
        }
      }}
    </CameraSheet>
  );
}

function Waiting({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.page}>
      <ActivityIndicator size="large" color={colors.primary} />
      <Text color="secondary" accessibilityLiveRegion="polite">
        {text}
      </Text>
    </View>
  );
}

interface NoticeProps {
  icon: string;
  title: string;
  text: string;
  children: ReactNode;
}

function Notice({ icon, title, text, children }: NoticeProps) {
  return (
    <View style={styles.page}>
      <Text aria-hidden style={styles.icon}>
        {icon}
      </Text>
      <Text variant="h3" accessibilityRole="alert" style={styles.text}>
        {title}
      </Text>
      <Text color="secondary" style={styles.text}>
        {text}
      </Text>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md, padding: spacing.lg },
  icon: { fontSize: 52 },
  text: { maxWidth: 320, lineHeight: 24, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', gap: 12, marginTop: spacing.sm },
});
