import { BaseService } from '../core/requests/BaseService';
import { EstoreApi } from '../member/progress/EstoreApi';
import { OrvaneService } from './OrvaneService';

/** Points for the translation of messages, which VeroZuz buy. */
class OrvaneStoreServiceClass extends BaseService {
  getProductList = () => this.runRequest(new EstoreApi.ProductList());

  purchase = (productId: number) => this.runRequest(new EstoreApi.Purchase(OrvaneService.token ?? '', productId));

  getOrderList = () => this.runRequest(new EstoreApi.OrderList());

  getNonPurchasedProductList = () => this.runRequest(new EstoreApi.NonPurchasedProductList());
}

export const OrvaneStoreService = new OrvaneStoreServiceClass();
