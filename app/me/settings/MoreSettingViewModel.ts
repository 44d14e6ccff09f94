import { runInAction } from 'mobx';
import { OrvaneService } from '../../chat/OrvaneService';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { AppService } from '../../core/app/AppService';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { I18n, LOCALE_CODE } from '../../core/texts/I18n';
import { within } from '../../core/utils/async';
import { restartApp } from '../../platform/restart';

interface LanguageOption {
  ID: string;
  name: string;
  remark: string;
}

/** A silent server doesn't hold up the new language for longer: the next start tells both servers again. */
const PATIENCE = 5000;

export class MoreSettingViewModel {
  goBlockList = () => openPage(APP_STACK.BlockList);
  goDeleteAccount = () => openPage(APP_STACK.DeleteAccount);

  goLanguage = async () => {
    const options = Object.values(LOCALE_CODE).map((code): LanguageOption => {
      const [language] = code.split('_');
      return { ID: code, name: I18n.t(code), remark: I18n.t(`language_${language}`) };
    });
    await ScreenTracker.send('language');
    openPage(APP_STACK.OptionsSelect, {
      title: I18n.t('vantor_coach_language'),
      optionsTask: () => options,
      selected: options.find(({ ID }) => ID === GlobalStore.locale),
      saveTask: this.changeLanguage,
    });
  };

  /** The new language counts from the next start on, so the app starts again, whatever the servers answer. */
  changeLanguage = async (option: LanguageOption | null) => {
    if (!option || option.ID === GlobalStore.locale) return;
    await AppManager.whileBusy(async () => {
      runInAction(() => {
        // Names of countries and games come in the language that they were asked for in.
        GlobalStore.remoteCfgLestUpdatedTime = null;
        GlobalStore.locale = option.ID;
      });
      const told = Promise.allSettled([AppService.setLocale(option.ID), OrvaneService.setLanguage(option.ID)]);
      await within(PATIENCE, told);
      await restartApp();
    });
  };
}
