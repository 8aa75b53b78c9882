import type { RouteName, ScreenProps } from '@/core/navigation/routes';
import { BackofficeWebView } from './BackofficeWebView';

const modulePage = <Name extends RouteName>(path: string, title: string) =>
  function ModulePage({ navigation }: ScreenProps<Name>) {
    return <BackofficeWebView path={path} title={title} onClose={() => navigation.goBack()} />;
  };

export const ErpWebViewScreen = modulePage<'ErpWebView'>('/mini-apps/erp', 'ERP');
export const CeeWebViewScreen = modulePage<'CeeWebView'>('/mini-apps/cee', 'CEE');
export const MprWebViewScreen = modulePage<'MprWebView'>('/mini-apps/mpr', "MaPrimeRénov'");
export const TradingWebViewScreen = modulePage<'TradingWebView'>('/mini-apps/trading', 'Trading IA');

export function BackofficeWebViewScreen({ navigation, route }: ScreenProps<'BackofficeWebView'>) {
  return <BackofficeWebView path={route.params?.path} showBar={false} onClose={() => navigation.goBack()} />;
}
