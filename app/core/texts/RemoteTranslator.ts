import { BaseService } from '../requests/BaseService';
import { HttpRequest, isDataMap } from '../requests/HttpRequest';
import { GlobalStore } from '../stores/GlobalStore';
import { I18n } from './I18n';

type TextFile = Readonly<Record<string, string>>;

class LocaleFileRequest extends HttpRequest<unknown> {
  constructor(fileCode: string) {
    super('get', GlobalStore.imageBaseURL ?? '', `/pub/media/ss/i18n/locales/${fileCode}.json`);
  }
}

/** Texts that the server defines, such as the names of missions: one file for each language, fetched once per run. */
export class RemoteTranslatorService extends BaseService {
  private readonly files = new Map<string, Promise<TextFile>>();

  /** The text in the member's language, else in English, else the key. The empty key loads the files in advance. */
  async translate(key: string): Promise<string> {
    const [own, english] = await Promise.all([this.load(fileCode()), this.load('en')]);
    return own[key] || english[key] || key;
  }

  translateMany(keys: readonly string[]): Promise<string[]> {
    return Promise.all(keys.map((key) => this.translate(key)));
  }

  private load(code: string): Promise<TextFile> {
    const known = this.files.get(code);
    if (known) return known;
    const file = this.fetch(code);
    this.files.set(code, file);
    file.catch(() => this.files.delete(code)); // The next call tries again.
    return file;
  }

  private async fetch(code: string): Promise<TextFile> {
    const texts = await this.runHttpRequest(new LocaleFileRequest(code));
    if (typeof texts === 'string') throw new Error(`the texts in ${code} can't be read`);
    return isDataMap(texts) ? (texts as TextFile) : {};
  }
}

function fileCode(): string {
  const language = I18n.apiLocale.split('_')[0] || 'en';
  return language === 'zh' ? 'zh-hant' : language;
}

export const RemoteTranslator = new RemoteTranslatorService();
