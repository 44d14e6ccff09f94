import * as React from 'react';
import { ScrollView, StyleSheet, type TextStyle, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { GestureRoot } from '../app/platform/GestureRoot';
import { PortalProvider } from '../app/ui/popup/Portal';
import { Text } from '../app/ui/Text';
import { color, radius, space, type } from '../app/ui/theme';
import { type Example, groups } from './examples';
import { MemberList } from './MemberList';

const LANGUAGES = {
  English: 'en_GLOBAL',
  Deutsch: 'de_DE',
  Español: 'es_MX',
  Français: 'fr_FR',
  Português: 'pt_BR',
  Türkçe: 'tr_TR',
  'Tiếng Việt': 'vi_VN',
  Русский: 'ru_RU',
  ไทย: 'th_TH',
  日本語: 'ja_JP',
  繁體中文: 'zh_TW',
};

function withParameter(address: URLSearchParams, name: string, value: string) {
  const changed = new URLSearchParams(address);
  changed.set(name, value);
  return `?${changed}`;
}

/** Every widget in its states; one of them, or one folder, alone at "?example=…", and a list of many members at "?members=2000". */
export function Catalogue({ address }: { address: URLSearchParams }) {
  return (
    <SafeAreaProvider>
      <GestureRoot style={styles.page}>
        <PortalProvider>
          <Page address={address} />
        </PortalProvider>
      </GestureRoot>
    </SafeAreaProvider>
  );
}

function Page({ address }: { address: URLSearchParams }) {
  const members = Number(address.get('members'));
  if (members > 0) return <MemberList count={members} />;

  const wanted = address.get('example');
  const shown = groups
    .map(({ name, examples }) => ({
      name,
      examples: wanted ? examples.filter((example) => addressOf(name, example).startsWith(wanted)) : examples,
    }))
    .filter(({ examples }) => examples.length > 0);
  return (
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      {!wanted && (
        <View role="navigation" style={styles.languages}>
          {Object.entries(LANGUAGES).map(([name, code]) => (
            <Link key={code} href={withParameter(address, 'language', code)} text={name} />
          ))}
          <Link href={withParameter(address, 'members', '2000')} text="2,000 members" />
        </View>
      )}
      {shown.map(({ name, examples }) => (
        <View key={name} style={styles.group}>
          {!wanted && (
            <Link
              href={withParameter(address, 'example', `${name.toLowerCase()}/`)}
              text={name}
              style={styles.heading}
            />
          )}
          {examples.map((example) => (
            <View key={example.name} style={styles.example}>
              <Link href={withParameter(address, 'example', addressOf(name, example))} text={example.name} />
              <View
                testID="example"
                style={[styles.stage, !example.height && !example.wide && styles.padded, { height: example.height }]}
              >
                <Guard>{React.createElement(example.render)}</Guard>
              </View>
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const addressOf = (group: string, { name }: Example) => `${group}/${name}`.toLowerCase().replace(/[^\p{L}\d/]+/gu, '-');

function Link({ href, text, style }: { href: string; text: string; style?: TextStyle }) {
  return (
    <Text role="link" {...{ href }} style={[styles.link, style]}>
      {text}
    </Text>
  );
}

/** One broken example leaves the others standing. */
class Guard extends React.Component<{ children: React.ReactNode }, { error?: Error }> {
  state: { error?: Error } = {};
  static getDerivedStateFromError = (error: Error) => ({ error });
  render() {
    const { error } = this.state;
    return error ? (
      <Text testID="broken" style={styles.broken}>
        {`${error}`}
      </Text>
    ) : (
      this.props.children
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { width: '100%', maxWidth: 460, alignSelf: 'center', paddingVertical: space.l, gap: space.xxl },
  languages: { flexDirection: 'row', flexWrap: 'wrap', gap: space.l, paddingHorizontal: space.l },
  group: { gap: space.xl },
  heading: { ...type.heading, color: color.text },
  example: { gap: space.s },
  link: { ...type.small, paddingHorizontal: space.l, color: color.textSecondary },
  stage: { width: '100%', overflow: 'hidden', borderRadius: radius.small, backgroundColor: color.bar },
  padded: { padding: space.l },
  broken: { padding: space.l, color: color.error },
});
