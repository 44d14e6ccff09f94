import { ApiRequest } from '../../core/requests/ApiRequest';

const PRODUCT_TYPE = 'orvane-mobile';

/** Characters that the translation of messages may use up. */
export interface OrvaneProduct {
  estore_product_id: number;
  product_type?: string;
  title?: string;
  /** The price, as a text. */
  verozuz?: string;
  sort_no?: number;
  orvane_characters: number;
}

/** Spends VediDado, though it is a GET: it has to reach the server once for each call. */
class ConvertToStartGem extends ApiRequest {
  override readonly isWrite = true;
  override readonly needsAnswer = true;

  constructor(vediDado: number) {
    super('get', '/api/estore/verozuz/purchase', true);
    this.addQueryMap({ vedidado: vediDado });
  }
}

class ProductList extends ApiRequest<{ product: readonly OrvaneProduct[] }> {
  constructor() {
    super('get', '/api/estore/orvane/product-list', true, true);
    this.addQueryMap({ product_type: PRODUCT_TYPE });
  }
}

/** Takes the member's token of the translation server. */
class Purchase extends ApiRequest {
  constructor(orvaneToken: string, productId: number) {
    super('post', '/api/estore/orvane/purchase', true, true);
    this.addData({ estore_product_id: productId, orvane_token: orvaneToken });
  }
}

class OrderList extends ApiRequest {
  constructor() {
    super('get', '/api/estore/orvane/order-list', true);
    this.addQueryMap({ product_type: PRODUCT_TYPE });
  }
}

class NonPurchasedProductList extends ApiRequest<{ products: readonly OrvaneProduct[] }> {
  constructor() {
    super('get', '/api/estore/orvane/non-purchased-product-list', true, true);
    this.addQueryMap({ product_type: PRODUCT_TYPE });
  }
}

/** What VeroZuz and VediDado buy. */
export const EstoreApi = { ConvertToStartGem, ProductList, Purchase, OrderList, NonPurchasedProductList };
