import { action, computed, observable, observableRef } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SOCIAL_TYPE } from '../../core/constants/socialConstants';
import {
  getSocialBlueIcon,
  getSocialName,
  getSocialWhiteIcon,
  SOCIAL_PLATFORMS,
} from '../../core/constants/socialIcons';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../buttons/OutlineButton';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { pairedButton } from '../buttons/pairedButton';
import { Touchable } from '../buttons/Touchable';
import { withModalCard } from '../dialog/withModalCard';
import { withBackHandler } from '../popup/backHandlers';
import { Text } from '../Text';
import { color, space, type } from '../theme';
import { Action, InputField } from './InputField';

export interface SocialLink {
  name: string;
  value?: string | null;
  /** The member tapped this one to edit it. */
  isEditing?: boolean;
}

interface Platform {
  readonly name: string;
  readonly value: string | null;
}

/** Each platform keeps its own text while the dialog is open. */
export class SocialLinksViewModel {
  @observableRef accessor platFromsList: readonly Platform[];
  @observable accessor selectedPlatFrom: string;
  @observable accessor pass = false;

  constructor(list: readonly SocialLink[] = []) {
    const links = new Map(list.map(({ name, value }) => [name, value]));
    this.platFromsList = SOCIAL_PLATFORMS.map((name) => ({ name, value: links.get(name) ?? '' }));
    // A club's links may also be of kinds that aren't offered here.
    const edited = list.findLast(({ name, isEditing }) => isEditing && SOCIAL_PLATFORMS.includes(name));
    this.selectedPlatFrom = edited?.name ?? SOCIAL_TYPE.FACEBOOK;
  }

  @computed get selectedValue() {
    return this.platFromsList.find(({ name }) => name === this.selectedPlatFrom)?.value ?? null;
  }

  @computed get notEmpty() {
    return !!this.selectedValue;
  }

  @computed get inputAction() {
    return this.notEmpty ? Action.Clear : null;
  }

  @computed get canSave() {
    return this.notEmpty && this.pass;
  }

  @action select = (name: string) => {
    this.selectedPlatFrom = name;
  };

  @action onChange = (value: string) => {
    this.platFromsList = this.platFromsList.map((platform) =>
      platform.name === this.selectedPlatFrom ? { ...platform, value } : platform,
    );
  };

  @action onValidate = (pass: boolean) => {
    this.pass = pass;
  };

  @action clear = () => {
    this.platFromsList = this.platFromsList.map(({ name }) => ({ name, value: null }));
    this.pass = false;
  };
}

interface EditorProps {
  list?: readonly SocialLink[];
  onSave?: (link: { key: string; value: string | null }) => void;
  onDiscard?: () => void;
}

const acceptAll = () => ({ error: false });

@observer
class Editor extends React.Component<EditorProps> {
  private readonly viewModel = new SocialLinksViewModel(this.props.list);

  private save = () => {
    const { selectedPlatFrom, selectedValue } = this.viewModel;
    this.props.onSave?.({ key: selectedPlatFrom, value: selectedValue });
  };

  render() {
    const { platFromsList, selectedPlatFrom, selectedValue, inputAction, canSave } = this.viewModel;
    const { select, onChange, onValidate, clear } = this.viewModel;
    return (
      <View style={styles.box}>
        <Text accessibilityRole="header" style={styles.title}>
          {I18n.t('me_playercard_add_contact_info')}
        </Text>
        <Text style={styles.hint}>{I18n.t('me_playercard_add_social_platform')}</Text>
        <ScrollView
          horizontal
          bounces={false}
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          style={styles.platforms}
          contentContainerStyle={styles.platformRow}
        >
          {platFromsList.map(({ name }) => {
            const selected = name === selectedPlatFrom;
            const Icon = selected ? getSocialBlueIcon(name) : getSocialWhiteIcon(name);
            return (
              <Touchable
                key={name}
                accessibilityRole="radio"
                accessibilityState={{ checked: selected }}
                accessibilityLabel={getSocialName(name)}
                onPress={() => select(name)}
                style={styles.platform}
              >
                {Icon && <Icon width={24} height={24} />}
              </Touchable>
            );
          })}
        </ScrollView>
        <InputField
          textLeft
          placeholder={I18n.t('social_link_placeholder')}
          inputMode="url"
          enterKeyHint="done"
          value={selectedValue}
          action={inputAction}
          onAction={clear}
          onChange={onChange}
          validator={acceptAll}
          onValidate={onValidate}
        />
        <View style={styles.buttons}>
          <OutlineButton text={I18n.t('btn_cancel')} onClick={() => this.props.onDiscard?.()} style={styles.button} />
          <PrimaryButton text={I18n.t('btn_done')} disabled={!canSave} onClick={this.save} style={styles.button} />
        </View>
      </View>
    );
  }
}

/** The dialog in which a member adds or changes one social link. Its owner closes it in each callback. */
export const SocialMediaLinksModal = withBackHandler(
  withModalCard(Editor, null, null, { paddingHorizontal: space.xxl }, { borderRadius: 14 }),
);

const styles = StyleSheet.create({
  box: { padding: space.l, gap: space.m },
  title: { ...type.section, textAlign: 'center' },
  hint: { ...type.body, color: color.textSecondary, textAlign: 'center' },
  // From edge to edge of the card: all six stand side by side on the narrowest phone too.
  platforms: { flexGrow: 0, marginHorizontal: -space.l },
  platformRow: { flexGrow: 1, justifyContent: 'center' },
  platform: { width: 42, height: 44, alignItems: 'center', justifyContent: 'center' },
  buttons: { flexDirection: 'row', gap: space.m, marginTop: space.s },
  button: { ...pairedButton, flex: 1, height: 44 },
});
