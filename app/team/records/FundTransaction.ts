export interface FundTransactionJSON {
  action: string;
  /** Numbers, or texts that hold one. */
  amount: number | string;
  balance: number | string;
  by: { ref_key: string } | null;
  created_at: string;
  type: string;
}

/** Star gems that came into a team's fund or left it. */
export class FundTransaction {
  readonly action!: string;
  readonly amount!: number | string;
  /** What the fund held afterwards. */
  readonly balance!: number | string;
  /** Whose doing it was, by name; null when nobody is named. */
  readonly by!: FundTransactionJSON['by'];
  readonly createdAt!: string;
  readonly type!: string;

  constructor(fields: FundTransaction) {
    Object.assign(this, fields);
  }

  static fromJSON({ action, amount, balance, by, created_at, type }: FundTransactionJSON): FundTransaction {
    return new FundTransaction({ action, amount, balance, by, createdAt: created_at, type });
  }
}
