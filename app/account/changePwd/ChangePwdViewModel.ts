import { action, computed, observable } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { isDenied } from '../../core/requests/errors';
import { Once } from '../../core/requests/Once';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import { MemberService } from '../../member/MemberService';
import { checkRules, type RuleReport } from '../form/ruleList';

export interface ChangePwdParams {
  /** Told once, when the page has gone, whether the password was changed. */
  onActivityResult?: (updated: boolean) => void;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ChangePwd]: ChangePwdParams;
  }
}

type Fields = Record<'pwd' | 'newPwd' | 'reNewPwd', string | null>;

export class ChangePwdViewModel {
  @observable accessor fields: Fields = { pwd: null, newPwd: null, reNewPwd: null };
  @observable accessor focusbox = '';
  private readonly validators = {
    newPwd: ValidatorFactory.get(ValidatorType.Password),
    reNewPwd: ValidatorFactory.get(ValidatorType.PasswordConfirm),
  };
  private isUpdated = false;
  private readonly once = new Once();

  constructor(
    private readonly params: ChangePwdParams,
    private readonly close: () => void,
  ) {}

  newPwdValidator = (text: string) => checkRules(this.validators.newPwd, text);
  reNewPwdValidator = (text: string) => checkRules(this.validators.reNewPwd, text, this.fields.newPwd);

  /** The first rule that each text breaks. Both follow from what stands in the fields now, so each keeps up with the other. */
  @computed get errors(): Partial<Fields> {
    const { newPwd, reNewPwd } = this.fields;
    return {
      newPwd: brokenRule(this.newPwdValidator, newPwd),
      reNewPwd: brokenRule(this.reNewPwdValidator, reNewPwd),
    };
  }

  @computed get canSave(): boolean {
    const { pwd, newPwd, reNewPwd } = this.fields;
    return Boolean(pwd && newPwd) && !this.errors.newPwd && newPwd === reNewPwd;
  }

  @action onFieldUpdated = (key: keyof Fields, value: string) => {
    this.fields[key] = value;
  };

  @action updateFocusBox = (name: string) => {
    this.focusbox = name;
  };

  isValidMsgShow = (name: string): boolean => this.focusbox === name;

  onSave = async () => {
    const { pwd, newPwd } = this.fields;
    const change = (from: string | null) => MemberService.changePassword(from ?? '', newPwd ?? '');
    // No request tells whether it was changed. Replacing the new password by itself succeeds only when it counts already.
    const findChange = () => change(newPwd).then(() => true, whenDenied);
    this.isUpdated = await AppManager.whileBusy(() => this.once.run(() => change(pwd), findChange));
    if (this.isUpdated) this.close();
  };

  onGoBack = () => this.params.onActivityResult?.(this.isUpdated);
}

function whenDenied(failure: unknown): undefined {
  if (!isDenied(failure)) throw failure;
}

/** An empty field is no error yet. */
const brokenRule = (validate: (text: string) => RuleReport, text: string | null) =>
  text ? validate(text).tooltip?.find(({ pass }) => !pass)?.rule.errorMessage : null;
