import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useSend } from '@/core/hooks/useSend';
import { useUnderWay } from '@/core/hooks/useUnderWay';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { pickImage } from '@/core/media/pickImage';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Picture } from '@/core/ui/Picture';
import { confirm } from '@/core/ui/over/confirm';
import { Text } from '@/core/ui/Text';

/** The logo is stored by itself, apart from the form around it. */
export function CompanyLogo({ storedUrl }: { storedUrl: string | null | undefined }) {
  const { colors } = useTheme();
  const [url, setUrl] = useState(storedUrl ?? null);
  const [seen, setSeen] = useState(storedUrl);
  if (seen !== storedUrl) {
    setSeen(storedUrl);
    setUrl(storedUrl ?? null);
  }
  const { busy, send } = useSend("Impossible d'uploader le logo.", { as: 'business' });
  const [isUploading, follow] = useUnderWay('company logo');

  async function choose(): Promise<void> {
    const picked = await pickImage('library', undefined, [3, 1]);
    if (picked.status !== 'ok') return;
    const { uri, mimeType } = picked.file;
    send(
      (token) => follow(businessApi.uploadCompanyLogo(token, uri, mimeType || 'image/jpeg')),
      ({ logo_url }) => setUrl(logo_url ?? null),
    );
  }

  async function remove(): Promise<void> {
    const [title, message] = ['Supprimer le logo', "Retirer le logo de l'entreprise ?"];
    if (!(await confirm({ title, message, yes: 'Supprimer', isDestructive: true }))) return;
    send(
      (token) => businessApi.deleteCompanyLogo(token),
      () => setUrl(null),
      { words: (failure) => errorMessage(failure, 'Impossible de supprimer le logo.') },
    );
  }

  return (
    <Card style={styles.card}>
      {url ? (
        <Picture source={{ uri: resolveMediaUrl(url) }} contentFit="contain" accessibilityLabel="Logo" style={styles.logo} />
      ) : (
        <View style={[styles.logo, styles.empty]}>
          <Text aria-hidden style={styles.sign}>
            🏢
          </Text>
          <Text color="secondary">Aucun logo</Text>
        </View>
      )}
      <View style={styles.buttons}>
        <Button
          variant="outline"
          label={url ? 'Changer le logo' : 'Choisir un logo'}
          loading={busy || isUploading}
          onPress={() => void choose()}
          style={styles.button}
        />
        {url ? (
          <Button
            variant="outline"
            label="Supprimer"
            disabled={busy || isUploading}
            onPress={() => void remove()}
            style={[styles.button, { borderColor: colors.danger }]}
          />
        ) : null}
      </View>
      <Text variant="caption" color="secondary">
        Recommandé : format paysage (ex. 600×200), PNG ou JPEG
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  logo: { width: '100%', height: 80 },
  empty: { alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: 28 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  button: { flexGrow: 1 },
});
