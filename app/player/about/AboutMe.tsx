import Birthday from '@phosphor-icons/core/assets/regular/cake.svg';
import Globe from '@phosphor-icons/core/assets/regular/globe.svg';
import Tag from '@phosphor-icons/core/assets/regular/tag.svg';
import Language from '@phosphor-icons/core/assets/regular/translate.svg';
import type * as React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppService } from '../../core/app/AppService';
import { getSocialName, getSocialWhiteIcon } from '../../core/constants/socialIcons';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Touchable } from '../../ui/buttons/Touchable';
import { Picture, type PictureSource } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space } from '../../ui/theme';
import { goalFact } from '../goals';
import type { PlayerProfile } from '../PlayerProfile';

export interface AboutMeParams {
  profile: Partial<PlayerProfile>;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.AboutMe]: AboutMeParams;
  }
}

/** What a member tells about themselves. It shows what the card has read, and changes no more. */
export class AboutMe extends Page<AboutMeParams> {
  private readonly profile = { ...this.params.profile };

  analyze() {
    return 'about';
  }

  render() {
    const { personalGoal, memberRoles = [], country, languages = [], birth, socialMedias = [], aboutMe } = this.profile;
    const goal = goalFact(personalGoal);
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_player_card_about_title')} onBackClick={this.goBack} />
        <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
          <View style={styles.facts}>
            {goal && <Fact icon={goal.icon}>{goal.text}</Fact>}
            {memberRoles.length > 0 && <Fact icon={Tag}>{memberRoles.map(({ text }) => text)}</Fact>}
            <Fact icon={Globe}>{country ?? ''}</Fact>
          </View>
          <View style={styles.band} />
          <View style={styles.facts}>
            {languages.length > 0 && <Fact icon={Language}>{languages}</Fact>}
            {birth && <Fact icon={Birthday}>{birth}</Fact>}
            <View style={styles.links}>
              {socialMedias.map(({ platformCode, link }) => {
                const Icon = getSocialWhiteIcon(platformCode);
                return (
                  <Touchable
                    key={`${platformCode} ${link}`}
                    accessibilityRole="link"
                    accessibilityLabel={getSocialName(platformCode)}
                    drawnWidth={24}
                    drawnHeight={24}
                    onPress={() => AppService.openInAppBrowser(link)}
                    style={styles.link}
                  >
                    {Icon && <Icon width={24} height={24} />}
                  </Touchable>
                );
              })}
            </View>
            <Text selectable style={styles.about}>
              {aboutMe}
            </Text>
          </View>
        </ScrollView>
      </View>
    );
  }
}

/** An icon with what it stands for; each of several texts has a line of its own. */
const Fact = ({ icon, children }: { icon: PictureSource; children: React.ReactNode | readonly string[] }) => (
  <View style={styles.fact}>
    <Picture source={icon} width={24} tint={color.link} />
    <View style={styles.lines}>
      {(Array.isArray(children) ? children : [children]).map((line) => (
        <Text key={String(line)} style={styles.text}>
          {line}
        </Text>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  facts: { gap: space.xl, paddingVertical: space.xl, paddingHorizontal: space.l },
  fact: { flexDirection: 'row', gap: space.l },
  lines: { flex: 1, gap: 10 },
  text: { fontSize: 16, lineHeight: 24 },
  band: { height: 4, backgroundColor: color.page },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 33, rowGap: 20 },
  link: { width: 24, height: 24 },
  about: { fontSize: 16, lineHeight: 25 },
});
