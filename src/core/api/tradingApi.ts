import { TradingSalon } from './records/rooms';
import { request } from './request';
import { list, record } from './shapes';

export const tradingApi = {
  mySalons: (token: string) => request('/trading-salons', {}, token, record({ salons: list(TradingSalon) })),
  adminMobileSalons: (adminToken: string) =>
    request('/admin/mini-apps/trading/salons/mobile', {}, adminToken, record({ salons: list(TradingSalon) })),
};
