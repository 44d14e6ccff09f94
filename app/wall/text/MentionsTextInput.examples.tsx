import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { noFocusRing, space } from '../../ui/theme';
import type { MentionCandidate } from './MentionHelper';
import { MentionHelper } from './MentionHelper';
import { MentionSuggestionsBar } from './MentionSuggestionsBar';
import { MentionsTextInput } from './MentionsTextInput';

const members = ['Kestrel', 'kelda.b', 'Keno'].map(
  (nickname, id): MentionCandidate => ({ id, nickname, username: nickname.toLowerCase(), avatar: null }),
);

const TEXT =
  'Five maps, no voice left. Thanks to @Mira for the calls, to everybody who came, and to @Kestrel! #northwindopen';

function Writing({ isOpen = false }: { isOpen?: boolean }) {
  const [text, setText] = React.useState(TEXT);
  const [picked, setPicked] = React.useState([{ nickname: 'Mira' }]);
  const field = React.useRef<MentionsTextInput>(null);
  const bar = React.useRef<MentionSuggestionsBar>(null);
  React.useEffect(() => {
    if (isOpen) bar.current?.open();
  }, [isOpen]);
  return (
    <View style={styles.box}>
      <MentionsTextInput
        ref={field}
        accessibilityLabel="Post"
        multiline
        hasHashTag
        triggerLocation="new-word-only"
        value={text}
        mentions={picked}
        onChangeText={setText}
        openSuggestionsPanel={() => bar.current?.open()}
        closeSuggestionsPanel={() => bar.current?.close()}
        style={styles.field}
      />
      <MentionSuggestionsBar
        ref={bar}
        list={members}
        onSuggestionTap={(member) => {
          field.current?.stopTracking();
          setText(MentionHelper.addMention(text, member, 'new-word-only'));
          setPicked([...picked, member]);
        }}
      />
    </View>
  );
}

export default [
  { name: 'Writing with mentions and hashtags', wide: true, render: () => <Writing /> },
  { name: 'Members who can be mentioned', wide: true, render: () => <Writing isOpen /> },
];

const styles = StyleSheet.create({
  box: { gap: space.s },
  field: { padding: space.l, fontSize: 16, lineHeight: 19.2, ...noFocusRing },
});
