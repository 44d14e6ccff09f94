import { asText } from '../utils/kinds';

type CountryFields = Pick<Country, 'ID' | 'code' | 'name' | 'ownName'>;

export interface CountryJSON {
  country_id: number;
  country_code: string;
  name: string;
  own_name: string;
}

export class Country {
  readonly ID: number;
  readonly code: string;
  /** In the language of the app. */
  readonly name: string;
  /** In the country's own language. */
  readonly ownName: string;

  constructor({ ID, code, name, ownName }: CountryFields) {
    this.ID = ID;
    this.code = asText(code);
    this.name = asText(name);
    this.ownName = ownName;
  }

  serialize(): CountryFields {
    return { ...this };
  }

  static deserialize(stored: CountryFields): Country {
    return new Country(stored);
  }

  static fromJSON(json: CountryJSON): Country {
    return new Country({
      ID: json.country_id,
      code: json.country_code,
      name: json.name,
      ownName: json.own_name,
    });
  }
}
