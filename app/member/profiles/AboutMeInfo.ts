export interface AboutMeJSON {
  about_me?: string;
  birth?: string | null;
  country_code?: string;
  gender?: string | null;
  language_code_list?: readonly string[];
  member_role_list?: readonly string[];
  personal_goal?: string;
}

/** What a member tells about themselves on the player card. */
export class AboutMeInfo {
  readonly aboutMe?: string;
  readonly birth?: string | null;
  readonly countryCode?: string;
  readonly gender?: string | null;
  readonly languageCodes?: readonly string[];
  /** Each is the end of a text's key: "member_tag_" and the role. */
  readonly memberRoles?: readonly string[];
  /** "competitive", "leisure", or empty when not set. */
  readonly personalGoal?: string;

  constructor(fields: AboutMeInfo) {
    Object.assign(this, fields);
  }

  static fromJSON(json: AboutMeJSON): AboutMeInfo {
    return new AboutMeInfo({
      aboutMe: json.about_me,
      birth: json.birth,
      countryCode: json.country_code,
      gender: json.gender,
      languageCodes: json.language_code_list,
      memberRoles: json.member_role_list,
      personalGoal: json.personal_goal,
    });
  }
}
