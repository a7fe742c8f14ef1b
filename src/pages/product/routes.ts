import {screens} from '../../core/screens';

export const productRoutes = screens({
  PrivateFundsPage: () => import('./PrivateFundsPage/PrivateFundsPage'),
  ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
  SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
});
