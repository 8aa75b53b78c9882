import { Image } from 'expo-image';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Forward } from '@/core/ui/Forward';
import { Text } from '@/core/ui/Text';
import { discardFile } from '@/platform/files/localFile';
import { CameraSheet } from '../camera/CameraSheet';
import { StillCamera } from '../camera/StillCamera';

const steps = [
  ['📸', 'Photo'],
  ['📝', 'IA décrit'],
  ['✏️', 'Corrigez'],
  ['✅', 'Envoi'],
] as const;

interface DishCameraModalProps {
  onClose: () => void;
  /** Takes over the one photo that the user is content with. */
  onConfirm: (uri: string) => void;
}

export function DishCameraModal({ onClose, onConfirm }: DishCameraModalProps) {
  const [photo, setPhoto] = useState<string | null>(null);

  function drop(): void {
    if (photo) discardFile(photo);
    setPhoto(null);
  }

  return (
    <CameraSheet
      title="Photo du plat"
      reason="L'accès à la caméra est requis."
      onClose={() => {
        drop();
        onClose();
      }}
    >
      {(camera) => (
        <>
          <StepStrip isTaking={!photo} />
          {photo ? (
            <>
              <Image source={{ uri: photo }} contentFit="cover" style={styles.photo} />
              <View style={styles.buttons}>
                <Button variant="outline" label="Reprendre" onPress={drop} />
                <Button label="✨ Analyser" onPress={() => onConfirm(photo)} style={styles.confirm} />
              </View>
            </>
          ) : (
            <StillCamera
              camera={camera}
              hint="Cadrez votre plat entier pour une meilleure estimation"
              onPicture={setPhoto}
            />
          )}
        </>
      )}
    </CameraSheet>
  );
}

/** The way from a photo to a meal. */
function StepStrip({ isTaking }: { isTaking: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.strip, { backgroundColor: colors.surface, borderBottomColor: colors.border }]}>
      {steps.map(([icon, label], index) => {
        const isActive = isTaking && index === 0;
        return (
          <Fragment key={label}>
            {index > 0 ? <Forward style={styles.arrow} /> : null}
            <View style={styles.step}>
              <Text aria-hidden style={[styles.stepIcon, !isActive && styles.faint]}>
                {icon}
              </Text>
              <Text color={isActive ? 'link' : 'secondary'} style={styles.stepLabel}>
                {label}
              </Text>
            </View>
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  step: { flex: 1, alignItems: 'center', gap: 2 },
  stepIcon: { fontSize: 18 },
  stepLabel: { fontSize: 10 },
  faint: { opacity: 0.4 },
  arrow: { fontSize: 12, opacity: 0.4 },
  photo: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 12, padding: spacing.md },
  confirm: { flex: 1, paddingHorizontal: spacing.sm },
});
