export interface ExperienceJSON {
  member_experience_id: number;
  sort_no: number;
  start_at?: string | null;
  end_at?: string | null;
  location?: string | null;
  title?: string;
}

/** A station of a member's life as a player. */
export class Experience {
  readonly id!: number;
  /** The card shows the lowest first. */
  readonly sortno!: number;
  readonly startAt?: string | null;
  /** Null when it still goes on. */
  readonly endAt?: string | null;
  readonly location?: string | null;
  readonly title?: string;

  constructor(fields: Experience) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ExperienceJSON): Experience {
    return new Experience({
      id: json.member_experience_id,
      sortno: json.sort_no,
      startAt: json.start_at,
      endAt: json.end_at,
      location: json.location,
      title: json.title,
    });
  }
}
