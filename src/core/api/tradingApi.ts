import type { TradingSalon } from './records/rooms';
import { request } from './request';

export const tradingApi = {
  mySalons: (token: string) => request<{ salons: TradingSalon[] }>('/trading-salons', {}, token),
  adminMobileSalons: (adminToken: string) =>
    request<{ salons: TradingSalon[] }>('/admin/mini-apps/trading/salons/mobile', {}, adminToken),
};
