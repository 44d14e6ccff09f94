import { APP_STACK, type AppStackRoute } from './core/navigation/routeKeys';
import type { StackScreen } from './core/navigation/StackNavigator';
import { Splash } from './onboarding/Splash';

/**
 * The pages of the root stack, and how each comes and goes. A page names its code by a function, which loads it when the
 * page is first opened.
 */
export const routes = {
  [APP_STACK.Splash]: { screen: Splash },
  [APP_STACK.Tutorial]: {
    screen: () => import('./onboarding/Tutorial').then((m) => m.Tutorial),
    gestureEnabled: false,
  },
  [APP_STACK.Main]: {
    screen: () => import('./main/Main').then((m) => m.Main),
    transition: 'none',
    gestureEnabled: false,
  },

  [APP_STACK.PhotoList]: { screen: () => import('./ui/photo/PhotoList').then((m) => m.PhotoList) },
  [APP_STACK.Photo]: { screen: () => import('./ui/photo/Photo').then((m) => m.Photo) },
  [APP_STACK.OptionsSelect]: { screen: () => import('./ui/options/OptionsSelect').then((m) => m.OptionsSelect) },
  [APP_STACK.OptionsMultiSelect]: {
    screen: () => import('./ui/options/OptionsMultiSelect').then((m) => m.OptionsMultiSelect),
  },
  [APP_STACK.Filter]: { screen: () => import('./ui/options/Filter').then((m) => m.Filter) },
  [APP_STACK.GameSelect]: { screen: () => import('./ui/options/GameSelect').then((m) => m.GameSelect) },
  [APP_STACK.CoverCropping]: { screen: () => import('./ui/cover/CoverCropping').then((m) => m.CoverCropping) },
  [APP_STACK.InputContent]: { screen: () => import('./ui/options/InputContent').then((m) => m.InputContent) },
  [APP_STACK.Test]: { screen: () => import('./ui/list/Test').then((m) => m.Test) },

  [APP_STACK.SignIn]: { screen: () => import('./account/signIn/SignIn').then((m) => m.SignIn) },
  [APP_STACK.SignInAgain]: { screen: () => import('./account/signInAgain/SignInAgain').then((m) => m.SignInAgain) },
  [APP_STACK.SignUp]: { screen: () => import('./account/signUp/SignUp').then((m) => m.SignUp) },
  [APP_STACK.SocialSignUp]: { screen: () => import('./account/socialSignUp/SocialSignUp').then((m) => m.SocialSignUp) },
  [APP_STACK.AuthWebView]: { screen: () => import('./account/authWebView/AuthWebView').then((m) => m.AuthWebView) },
  [APP_STACK.ChangeEmail]: { screen: () => import('./account/changeEmail/ChangeEmail').then((m) => m.ChangeEmail) },
  [APP_STACK.ForgotPwd]: { screen: () => import('./account/forgotPwd/ForgotPwd').then((m) => m.ForgotPwd) },
  [APP_STACK.ResetPwd]: { screen: () => import('./account/resetPwd/ResetPwd').then((m) => m.ResetPwd) },
  [APP_STACK.SetBirth]: { screen: () => import('./account/setBirth/SetBirth').then((m) => m.SetBirth) },
  [APP_STACK.ChangePwd]: { screen: () => import('./account/changePwd/ChangePwd').then((m) => m.ChangePwd) },
  [APP_STACK.ChangeBirth]: { screen: () => import('./account/changeBirth/ChangeBirth').then((m) => m.ChangeBirth) },
  [APP_STACK.ChangeNickname]: {
    screen: () => import('./account/changeNickname/ChangeNickname').then((m) => m.ChangeNickname),
  },

  [APP_STACK.ContactList]: { screen: () => import('./support/contactList/ContactList').then((m) => m.ContactList) },
  [APP_STACK.ContactForm]: { screen: () => import('./support/contactForm/ContactForm').then((m) => m.ContactForm) },

  [APP_STACK.TournamentHome]: {
    screen: () => import('./tournament/home/TournamentHome').then((m) => m.TournamentHome),
  },
  [APP_STACK.TournamentTeamMembers]: {
    screen: () => import('./tournament/home/TournamentTeamMembers').then((m) => m.TournamentTeamMembers),
  },

  [APP_STACK.TournamentMedia]: {
    screen: () => import('./tournament/media/TournamentMedia').then((m) => m.TournamentMedia),
  },
  [APP_STACK.TournamentFilterSelect]: {
    screen: () => import('./tournament/filter/TournamentFilterSelect').then((m) => m.TournamentFilterSelect),
  },
  [APP_STACK.TournamentRegistrationOverview]: {
    screen: () =>
      import('./tournament/registration/TournamentRegistrationOverview').then((m) => m.TournamentRegistrationOverview),
  },
  [APP_STACK.TournamentRegistrationTeamData]: {
    screen: () =>
      import('./tournament/registration/TournamentRegistrationTeamData').then((m) => m.TournamentRegistrationTeamData),
  },
  [APP_STACK.TournamentRegistrationExtraData]: {
    screen: () =>
      import('./tournament/registration/TournamentRegistrationExtraData').then(
        (m) => m.TournamentRegistrationExtraData,
      ),
  },
  [APP_STACK.TournamentRegistrationConfirmation]: {
    screen: () =>
      import('./tournament/registration/TournamentRegistrationConfirmation').then(
        (m) => m.TournamentRegistrationConfirmation,
      ),
  },
  [APP_STACK.Schedule]: { screen: () => import('./tournament/schedule/Schedule').then((m) => m.Schedule) },
  [APP_STACK.Events]: {
    screen: () => import('./tournament/schedule/Events').then((m) => m.Events),
    transition: 'none',
    gestureEnabled: false,
    isTransparent: true,
  },

  [APP_STACK.ClubDetail]: { screen: () => import('./club/detail/ClubDetail').then((m) => m.ClubDetail) },
  [APP_STACK.ClubCreate]: {
    screen: () => import('./club/create/ClubCreate').then((m) => m.ClubCreate),
    gestureEnabled: false,
  },
  [APP_STACK.ClubSetting]: { screen: () => import('./club/settings/ClubSetting').then((m) => m.ClubSetting) },
  [APP_STACK.ClubSettingMore]: {
    screen: () => import('./club/requests/ClubSettingMore').then((m) => m.ClubSettingMore),
  },
  [APP_STACK.ClubProfile]: { screen: () => import('./club/profile/ClubProfile').then((m) => m.ClubProfile) },
  [APP_STACK.ClubMembership]: {
    screen: () => import('./club/membership/ClubMembership').then((m) => m.ClubMembership),
  },
  [APP_STACK.ClubInvite]: { screen: () => import('./club/invite/ClubInvite').then((m) => m.ClubInvite) },
  [APP_STACK.ClubFollowerList]: {
    screen: () => import('./club/followers/ClubFollowerList').then((m) => m.ClubFollowerList),
  },

  [APP_STACK.Search]: { screen: () => import('./explore/search/Search').then((m) => m.Search) },
  [APP_STACK.Follow]: { screen: () => import('./explore/follow/Follow').then((m) => m.Follow) },
  [APP_STACK.Connection]: { screen: () => import('./explore/connection/Connection').then((m) => m.Connection) },
  [APP_STACK.InviteTo]: { screen: () => import('./explore/inviteTo/InviteTo').then((m) => m.InviteTo) },
  [APP_STACK.MyConnections]: {
    screen: () => import('./explore/myConnections/MyConnections').then((m) => m.MyConnections),
  },

  [APP_STACK.TeamDetail]: { screen: () => import('./team/detail/TeamDetail').then((m) => m.TeamDetail) },
  [APP_STACK.FundDetail]: { screen: () => import('./team/fund/FundDetail').then((m) => m.FundDetail) },
  [APP_STACK.TeamApply]: {
    screen: () => import('./team/apply/TeamApply').then((m) => m.TeamApply),
    transition: 'none',
    isTransparent: true,
  },
  [APP_STACK.TeamCreate]: { screen: () => import('./team/create/TeamCreate').then((m) => m.TeamCreate) },
  [APP_STACK.TeamRecruitment]: {
    screen: () => import('./team/recruitment/TeamRecruitment').then((m) => m.TeamRecruitment),
  },
  [APP_STACK.TeamInfo]: { screen: () => import('./team/info/TeamInfo').then((m) => m.TeamInfo) },
  [APP_STACK.MemberList]: { screen: () => import('./team/members/MemberList').then((m) => m.MemberList) },
  [APP_STACK.TeamSetting]: { screen: () => import('./team/settings/TeamSetting').then((m) => m.TeamSetting) },
  [APP_STACK.TeamSettingMore]: {
    screen: () => import('./team/requests/TeamSettingMore').then((m) => m.TeamSettingMore),
  },
  [APP_STACK.TeamMemberRequestDetail]: {
    screen: () => import('./team/requests/TeamMemberRequestDetail').then((m) => m.TeamMemberRequestDetail),
  },
  [APP_STACK.TeamMembership]: {
    screen: () => import('./team/members/TeamMembership').then((m) => m.TeamMembership),
  },
  [APP_STACK.TeamInvite]: { screen: () => import('./team/invite/TeamInvite').then((m) => m.TeamInvite) },

  [APP_STACK.NewChat]: { screen: () => import('./chat/newChat/NewChat').then((m) => m.NewChat) },
  [APP_STACK.Feedback]: { screen: () => import('./chat/translation/Feedback').then((m) => m.Feedback) },
  [APP_STACK.Satisfaction]: { screen: () => import('./chat/translation/Satisfaction').then((m) => m.Satisfaction) },
  [APP_STACK.TranslationSettings]: {
    screen: () => import('./chat/translation/TranslationSettings').then((m) => m.TranslationSettings),
  },
  [APP_STACK.OrvaneStore]: { screen: () => import('./chat/translation/OrvaneStore').then((m) => m.OrvaneStore) },
  [APP_STACK.Talk]: { screen: () => import('./chat/talk/Talk').then((m) => m.Talk) },

  [APP_STACK.Sticker]: { screen: () => import('./economy/stickers/Sticker').then((m) => m.Sticker) },
  [APP_STACK.StickerDetail]: {
    screen: () => import('./economy/stickers/StickerDetail').then((m) => m.StickerDetail),
  },

  [APP_STACK.HashtagWall]: { screen: () => import('./wall/hashtag/HashtagWall').then((m) => m.HashtagWall) },
  [APP_STACK.SinglePost]: { screen: () => import('./wall/singlePost/SinglePost').then((m) => m.SinglePost) },
  [APP_STACK.VotedUser]: { screen: () => import('./wall/votedUser/VotedUser').then((m) => m.VotedUser) },
  [APP_STACK.NewPost]: {
    screen: () => import('./wall/editor/NewPost').then((m) => m.NewPost),
    transition: 'fromBottom',
    gestureEnabled: false,
  },
  [APP_STACK.EditPost]: {
    screen: () => import('./wall/editor/EditPost').then((m) => m.EditPost),
    gestureEnabled: false,
  },
  [APP_STACK.SelectTopic]: { screen: () => import('./wall/topics/SelectTopic').then((m) => m.SelectTopic) },

  [APP_STACK.Comment]: { screen: () => import('./home/comments/Comment').then((m) => m.Comment) },
  [APP_STACK.CommentEdit]: {
    screen: () => import('./home/comments/CommentEdit').then((m) => m.CommentEdit),
  },
  [APP_STACK.ReactList]: {
    screen: () => import('./home/reactList/ReactList').then((m) => m.ReactList),
    transition: 'none',
    isTransparent: true,
  },

  [APP_STACK.PlayerCard]: {
    screen: () => import('./player/card/PlayerCard').then((m) => m.PlayerCard),
    transition: 'none',
    gestureEnabled: false,
  },
  [APP_STACK.PlayerCardShare]: {
    screen: () => import('./player/shareCard/PlayerCardShare').then((m) => m.PlayerCardShare),
    gestureEnabled: false,
  },
  [APP_STACK.EditPlayerCard]: {
    screen: () => import('./player/edit/EditPlayerCard').then((m) => m.EditPlayerCard),
    gestureEnabled: false,
  },
  [APP_STACK.GameSetting]: {
    screen: () => import('./player/edit/GameSetting').then((m) => m.GameSetting),
    transition: 'none',
    isTransparent: true,
  },
  [APP_STACK.InterestedGames]: {
    screen: () => import('./player/interestedGames/InterestedGames').then((m) => m.InterestedGames),
    transition: 'fromBottom',
  },
  [APP_STACK.ChangeFrame]: { screen: () => import('./player/appearance/ChangeFrame').then((m) => m.ChangeFrame) },
  [APP_STACK.ChangeCover]: { screen: () => import('./player/appearance/ChangeCover').then((m) => m.ChangeCover) },
  [APP_STACK.AboutMe]: { screen: () => import('./player/about/AboutMe').then((m) => m.AboutMe) },
  [APP_STACK.PlayerPost]: { screen: () => import('./player/posts/PlayerPost').then((m) => m.PlayerPost) },

  [APP_STACK.MissionList]: { screen: () => import('./economy/missions/MissionList').then((m) => m.MissionList) },
  [APP_STACK.LevelRewards]: {
    screen: () => import('./economy/levelRewards/LevelRewards').then((m) => m.LevelRewards),
  },
  [APP_STACK.ConvertGem]: {
    screen: () => import('./economy/convertGem/ConvertGem').then((m) => m.ConvertGem),
    gestureEnabled: false,
  },

  [APP_STACK.Notification]: {
    screen: () => import('./notification/list/Notification').then((m) => m.Notification),
  },

  [APP_STACK.AccountSetting]: { screen: () => import('./me/account/AccountSetting').then((m) => m.AccountSetting) },
  [APP_STACK.MoreSetting]: { screen: () => import('./me/settings/MoreSetting').then((m) => m.MoreSetting) },
  [APP_STACK.HelpSupport]: { screen: () => import('./me/help/HelpSupport').then((m) => m.HelpSupport) },
  [APP_STACK.BlockList]: { screen: () => import('./me/blockList/BlockList').then((m) => m.BlockList) },
  [APP_STACK.InvitationCode]: {
    screen: () => import('./me/invitationCode/InvitationCode').then((m) => m.InvitationCode),
  },
  [APP_STACK.DeleteAccount]: { screen: () => import('./me/deleteAccount/DeleteAccount').then((m) => m.DeleteAccount) },
  [APP_STACK.DeleteAccountSecondCheck]: {
    screen: () => import('./me/deleteAccount/DeleteAccountSecondCheck').then((m) => m.DeleteAccountSecondCheck),
  },
} satisfies Partial<Record<AppStackRoute, StackScreen>>;
