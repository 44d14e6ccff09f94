import { I18n } from '../../core/texts/I18n';
import { MenuButton, type MenuButtonProps } from '../../ui/buttons/MenuButton';
import { Theme } from '../../ui/theme';

export { Theme };

type FollowButtonProps = {
  isFollow: boolean;
  follow: () => void;
  unFollow: () => void;
  style?: MenuButtonProps['buttonStyle'];
  theme?: Theme;
};

/** Following takes one tap, unfollowing two. */
export const FollowButton = ({ isFollow, follow, unFollow, style, theme = Theme.Dark }: FollowButtonProps) => (
  <MenuButton
    text={I18n.t(isFollow ? 'social_club_btn_followed' : 'social_club_btn_follow')}
    optionText={I18n.t('social_club_btn_unfollow')}
    isMenu={isFollow}
    isBorderButton={isFollow}
    onPress={isFollow ? unFollow : follow}
    theme={theme}
    buttonStyle={style}
  />
);
