import { asText } from '../utils/kinds';

type LanguageFields = Pick<Language, 'ID' | 'code' | 'name'>;

export interface LanguageJSON {
  language_id: number;
  language_code: string;
  name: string;
}

export class Language {
  readonly ID: number;
  readonly code: string;
  readonly name: string;

  constructor({ ID, code, name }: LanguageFields) {
    this.ID = ID;
    this.code = asText(code);
    this.name = asText(name);
  }

  toString(): string {
    return this.code.toUpperCase();
  }

  serialize(): LanguageFields {
    return { ...this };
  }

  static deserialize(stored: LanguageFields): Language {
    return new Language(stored);
  }

  static fromJSON(json: LanguageJSON): Language {
    return new Language({ ID: json.language_id, code: json.language_code, name: json.name });
  }
}
