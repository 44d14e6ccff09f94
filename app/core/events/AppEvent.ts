/** Something that has changed on the server and that several screens show. */
export class AppEvent<Payload extends object = object> {
  readonly category: symbol;
  readonly name: symbol;
  /** Every kind of event fills it while it is made. */
  payload = null as unknown as Payload;

  constructor({ category, name }: { category: symbol; name: symbol }) {
    this.category = category;
    this.name = name;
  }

  /** Later fields win. */
  addPayload(record: Partial<Payload>): void {
    this.payload = { ...this.payload, ...record };
  }

  validate(): boolean {
    return !!this.category && !!this.name;
  }
}
