import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { platformApi } from '@/core/api/platformApi';
import { useAuth } from '@/core/auth/useAuth';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { presentation } from './modules';

/** Presents a module that the company has not switched on. */
export function BusinessModuleLandingScreen({ navigation, route }: ScreenProps<'BusinessModuleLanding'>) {
  const { moduleKey } = route.params;
  const { t, tAny } = useTranslation();
  const { colors } = useTheme();
  const [isWriting, setIsWriting] = useState(false);
  const { icon, features } = presentation(moduleKey);
  const name = tAny(`business.modules.${moduleKey}`);

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={[styles.square, { backgroundColor: `${colors.primary}18` }]}>
          <Text style={styles.icon}>{icon}</Text>
        </View>
        <Text variant="h2" style={styles.centred}>
          {name}
        </Text>
        <Text color="secondary" style={styles.centred}>
          {tAny(`businessLanding.${moduleKey}.tagline`, { defaultValue: t('businessLanding.defaultTagline') })}
        </Text>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('businessLanding.featuresTitle')}
        </Text>
        {Array.from({ length: features }, (_, index) => `${moduleKey}_f${index + 1}`).map((feature) => (
          <View key={feature} style={styles.feature}>
            <Text color="link">✓</Text>
            <Text style={styles.featureText}>
              {tAny(`businessLanding.${moduleKey}.${feature}`, { defaultValue: '' })}
            </Text>
          </View>
        ))}
        <Button
          label={t('businessLanding.createAccountButton')}
          onPress={() => navigation.navigate('BusinessCreatePro')}
          style={styles.button}
        />
        <Button variant="ghost" label={t('businessLanding.contactButton')} onPress={() => setIsWriting(true)} />
      </ScrollView>
      <Inquiry visible={isWriting} moduleKey={moduleKey} moduleName={name} onClose={() => setIsWriting(false)} />
    </Screen>
  );
}

interface InquiryProps {
  visible: boolean;
  moduleKey: string;
  moduleName: string;
  onClose: () => void;
}

/** Keeps what was typed while it is closed. */
function Inquiry({ visible, moduleKey, moduleName, onClose }: InquiryProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const [name, setName] = useState(user?.display_name ?? '');
  const [email, setEmail] = useKept('address for inquiries', '');
  const [message, setMessage] = useKept(`inquiry about ${moduleKey}`, '');
  const { busy, send } = useSend(() => t('businessLanding.sendError'), { as: 'anyone' });

  function inquire(): void {
    if (!message.trim()) return;
    send(
      () =>
        platformApi.contact({
          category: 'commercial',
          message: message.trim(),
          displayName: name.trim() || null,
          email: email.trim() || null,
          source: `mobile_landing_${moduleKey}`,
        }),
      () => {
        onClose();
        setMessage((now) => (now === message ? '' : now));
        void showDialog({ title: t('businessLanding.sentTitle'), message: t('businessLanding.sentBody') });
      },
    );
  }

  return (
    <BottomSheet visible={visible} title={t('businessLanding.contactTitle')} onClose={onClose}>
      <View style={styles.form}>
        <Text color="secondary">{t('businessLanding.contactSubtitle', { module: moduleName })}</Text>
        <TextField value={name} onChangeText={setName} placeholder={t('businessLanding.namePlaceholder')} />
        <TextField
          value={email}
          onChangeText={setEmail}
          keyboardType="email-address"
          autoCapitalize="none"
          placeholder={t('businessLanding.emailPlaceholder')}
        />
        <TextField
          multiline
          numberOfLines={3}
          value={message}
          onChangeText={setMessage}
          placeholder={t('businessLanding.messagePlaceholder')}
        />
        <Button label={t('businessLanding.sendButton')} loading={busy} onPress={inquire} />
        <Button variant="ghost" label={t('common.cancel')} onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: spacing.lg },
  square: { width: 88, height: 88, alignSelf: 'center', alignItems: 'center', justifyContent: 'center', borderRadius: radius.lg },
  icon: { fontSize: 44 },
  centred: { textAlign: 'center' },
  heading: { marginTop: spacing.md, fontWeight: '700' },
  feature: { flexDirection: 'row', gap: spacing.sm },
  featureText: { flex: 1 },
  button: { marginTop: spacing.md },
  form: { gap: 12 },
});
