import {screens} from '../../core/screens';

export const productRoutes = screens({
  ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
  SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
});
