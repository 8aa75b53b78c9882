import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { WalletDocument } from '@/core/api/records/people';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import { useSend } from '@/core/hooks/useSend';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { confirm } from '@/core/ui/over/confirm';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { NewDocumentSheet } from './NewDocumentSheet';
import { openDocument } from './openDocument';
import { useNewDocument } from './useNewDocument';
import { useWallet } from './useWallet';
import { isPicture, type WalletSection, walletSections } from './walletSections';

const PRAISE_MS = 2500;

export function WalletScreen() {
  const { t } = useTranslation();
  const { documents, loaded, rooms, remove } = useWallet();
  const [shown, setShown] = useState<string | null>(null);
  const opening = useSend(() => t('wallet.errorOpenDocument'));
  const removal = useSend(() => t('wallet.errorDelete'), { several: true });
  const [isAdded, setIsAdded] = useState(false);
  const added = useNewDocument(() => {
    setIsAdded(true);
    void loaded.reload();
  });

  useEffect(() => {
    if (!isAdded) return;
    const timer = setTimeout(() => setIsAdded(false), PRAISE_MS);
    return () => clearTimeout(timer);
  }, [isAdded]);

  function open(document: WalletDocument): void {
    if (isPicture(document)) setShown(resolveMediaUrl(document.url) ?? null);
    else opening.send((token) => openDocument(document, token));
  }

  async function confirmRemoval(document: WalletDocument): Promise<void> {
    const title = t('wallet.deleteConfirmTitle');
    const message = document.label || t('wallet.unnamedDocument');
    if (await confirm({ title, message, yes: t('common.delete'), isDestructive: true })) removal.send((token) => remove(token, document));
  }

  return (
    <>
      <ListPage
        loaded={loaded}
        rows={documents && walletSections(documents)}
        keyOf={({ roomId }) => roomId ?? 'permanent'}
        renderRow={(section) => <Section section={section} onOpen={open} onRemove={confirmRemoval} />}
        header={<Text color="secondary">{t('wallet.intro')}</Text>}
        empty={{ icon: '🎒', text: t('wallet.empty') }}
        below={
          <>
            {isAdded ? (
              <Text role="status" style={styles.praise}>
                {t('wallet.addedSuccess')}
              </Text>
            ) : null}
            <Button label={t('wallet.addDocument')} loading={added.isUploading} onPress={() => void added.choose()} />
          </>
        }
      />
      {shown ? (
        <FullScreen closesOnTap shade="cc" onClose={() => setShown(null)}>
          <Image source={shown} contentFit="contain" style={styles.picture} />
        </FullScreen>
      ) : null}
      <NewDocumentSheet document={added} rooms={rooms} />
    </>
  );
}

interface SectionProps {
  section: WalletSection;
  onOpen: (document: WalletDocument) => void;
  onRemove: (document: WalletDocument) => Promise<void>;
}

function Section({ section, onOpen, onRemove }: SectionProps) {
  const { t } = useTranslation();
  const { icon, label } = contextTypeDefinition(t, section.contextType);
  return (
    <View style={styles.section}>
      <Text variant="caption" color="secondary" accessibilityRole="header" style={styles.heading}>
        {section.roomId === null ? t('wallet.permanentDocs') : `${icon} ${section.roomTitle || label}`}
      </Text>
      {section.documents.map((document) => (
        <ListRow
          key={document.id}
          start={<Thumbnail document={document} />}
          title={document.label || t('wallet.unnamedDocument')}
          titleLines={1}
          onPress={() => onOpen(document)}
          action={
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`${t('common.delete')} ${document.label || t('wallet.unnamedDocument')}`}
              hitSlop={8}
              onPress={() => void onRemove(document)}
              style={styles.remove}
            >
              <Text style={styles.icon}>🗑️</Text>
            </Pressable>
          }
        />
      ))}
    </View>
  );
}

function Thumbnail({ document }: { document: WalletDocument }) {
  const { colors } = useTheme();
  if (isPicture(document)) {
    return <Image source={resolveMediaUrl(document.url)} contentFit="cover" style={styles.thumbnail} />;
  }
  return (
    <View style={[styles.thumbnail, styles.paper, { backgroundColor: colors.background }]}>
      <Text aria-hidden style={styles.icon}>
        📄
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  heading: { fontWeight: '700', marginTop: spacing.sm },
  thumbnail: { width: 48, height: 48, borderRadius: radius.sm },
  paper: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 20 },
  remove: { padding: spacing.sm },
  picture: { width: '90%', height: '70%' },
  praise: {
    padding: 12,
    borderRadius: radius.md,
    backgroundColor: '#E7F7EC',
    color: '#1E7B3C',
    textAlign: 'center',
  },
});
